import { Icon } from "store/view/Icon";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

/** An icon that shows a packaged picture in place of its glyph, once it is given one. */
export class ImageIcon extends Icon {
  private readonly image = new Image();

  constructor(glyph?: string, size?: number, color?: number) {
    super(glyph, size, color);
    this.addChild(this.image, { all: 0, autoSize: false, scaleMode: ScaleMode.FILL });
  }

  setImageURI(uri: string | null): void {
    this.image.url = uri ? AssetDisplay.library.resolveURI(uri) : "";
    this.text.visible = !uri;
  }
}
