import { DataScreenView } from "store/view/screen/DataScreenView";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

/** The store's ground alone, under an overlay that is a page of its own. */
export class EmptyScreenView extends DataScreenView {
  constructor() {
    super();
    this.showFooter = false;
    this.enabled = false;
    const url = AssetDisplay.library.resolveURI("background.jpg");
    this.addChild(new Image(), { all: 0, autoSize: false, scaleMode: ScaleMode.FILL, url });
  }
}
