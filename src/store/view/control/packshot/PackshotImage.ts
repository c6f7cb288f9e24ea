import { KEYLINE } from "store/style/Colors";
import { LoaderQueue } from "zloader/LoaderQueue";
import { forBuild } from "ztask/target/Param";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

/** Stands for a picture that is on its way, or that never comes. */
export const blank = new Color(KEYLINE);

/** The picture of a tile. All of them wait in one queue, and only while they are on the stage. */
export class PackshotImage extends Image {
  private static readonly queue = set(new LoaderQueue(), {
    maxLoading: forBuild({ phone: 3, tablet: 4 }),
    autoLoad: true,
  });

  constructor() {
    super();
    this.autoSize = false;
    this.scaleMode = ScaleMode.FILL;
    this.loaderQueue = PackshotImage.queue;
  }

  override load(url: string | null): void {
    super.load(this.root && url);
  }

  override addedToStage(): void {
    super.addedToStage();
    if (this.url && !this.imageWidth) this.invalidateProperty("url");
  }

  override removedFromStage(): void {
    if (!this.imageWidth) this.load(null);
    super.removedFromStage();
  }
}
