import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import { GraphicStyle } from "zui/display/GraphicStyle";
import { pictureStyle } from "zui/display/pictureStyle";
import { ScaleMode } from "zui/display/ScaleMode";

/** A picture that the page itself loads: tiled, or once in the middle, in its own size. */
export class Bitmap extends observed(GraphicStyle, { url: "", scaleMode: ScaleMode.NONE as ScaleMode }) {
  constructor(url = "") {
    super();
    this.preset("url", url);
  }

  applyFill(display: Display): void {
    display.setStyle("backgroundImage", pictureStyle(this.url));
    if (this.scaleMode !== ScaleMode.NONE) display.setStyle("backgroundPosition", "50% 50%");
  }

  applyStroke(display: Display): void {
    display.setStyle("borderImage", pictureStyle(this.url));
  }
}
