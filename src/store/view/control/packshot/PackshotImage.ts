import { KEYLINE } from "store/style/Colors";
import { LoaderQueue } from "zloader/LoaderQueue";
import { forBuild } from "ztask/target/Param";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

/** The colour in place of a picture that never comes. */
export const ground = new Color(KEYLINE);

/** The picture of a tile. All of them wait in one queue, and only while they are on the stage. */
export class PackshotImage extends Image {
  private static readonly queue = set(new LoaderQueue(), {
    maxLoading: forBuild({ phone: 3, tablet: 4 }),
    autoLoad: true,
  });

  /** @param waiting fills the place of a picture that is on its way, `missing` that of one that never comes */
  constructor(
    private readonly waiting: Color | null = null,
    missing = waiting,
  ) {
    super();
    this.fill = waiting;
    this.failed.add(() => (this.fill = missing));
    this.autoSize = false;
    this.scaleMode = ScaleMode.FILL;
    this.loaderQueue = PackshotImage.queue;
  }

  override load(url: string | null): void {
    this.fill = this.waiting;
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
