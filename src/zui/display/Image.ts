import { createPicture, ImageLoader, showAtOnce } from "zloader/ImageLoader";
import type { LoaderEventType } from "zloader/LoaderEventType";
import type { LoaderQueue } from "zloader/LoaderQueue";
import { Signal0 } from "zsignal/Signal";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Rectangle } from "zui/display/Rectangle";
import { ScaleMode } from "zui/display/ScaleMode";

const OUT_OF_SIGHT = "100vw";

/** What failed is tried again once the network is back, of which the web view or the phone tells. */
const missing = new Set<Image>();
addEventListener(
  "online",
  () => {
    for (const image of [...missing]) image.load(image.source);
  },
  true,
);

/** Shows the picture at an address, in the middle of its box. Until it is there, the fill shows alone. */
export class Image extends observed(Rectangle, {
  url: "",
  /** Takes the picture's own size. */
  autoSize: true,
  scaleMode: ScaleMode.NONE as ScaleMode,
}) {
  declare readonly element: HTMLImageElement;
  /** The address that was asked for last. */
  source: string | null = null;
  /** The picture's own size, 0 until it is there. */
  imageWidth = 0;
  imageHeight = 0;
  /** Many pictures may wait here for their turn. */
  loaderQueue: LoaderQueue | null = null;
  readonly loaded = new Signal0();
  readonly failed = new Signal0();
  /** Brings a picture that isn't at hand, and is gone once it has. */
  private loader: ImageLoader | null = null;
  private isInSight = true;

  get isLoading(): boolean {
    return this.loader !== null;
  }

  override addChildAt(): void {
    throw new Error("A picture holds no children.");
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.scaleMode) this.element.style.objectFit = fits.get(this.scaleMode) ?? "";
    if (changed.url) this.load(this.url);
  }

  load(url: string | null): void {
    const { element, loaderQueue } = this;
    const hadPicture = this.imageWidth > 0;
    missing.delete(this);
    this.stopLoading();
    this.source = url;
    this.imageWidth = this.imageHeight = 0;
    if (!url) element.removeAttribute("src");
    else if (!loaderQueue?.isFull && showAtOnce(element, url)) this.showPicture();
    else {
      if (hadPicture) this.setInSight(false);
      const loader = (this.loader = new OwnLoader(this, url));
      if (loaderQueue) loaderQueue.add(loader);
      else loader.load();
    }
  }

  protected override createDisplay(): HTMLElement {
    const element = createPicture();
    element.alt = ""; // what it shows is said in words beside it
    element.draggable = false;
    return element;
  }

  /** Hears how its loader has ended. */
  loadEnded(isThere: boolean): void {
    this.loader = null;
    if (isThere) {
      this.showPicture();
      return;
    }
    this.element.removeAttribute("src"); // so that nothing stands for it
    missing.add(this);
    this.failed.dispatch();
  }

  private showPicture(): void {
    this.setInSight(true);
    this.imageWidth = this.element.naturalWidth;
    this.imageHeight = this.element.naturalHeight;
    if (this.autoSize) {
      this.width = this.imageWidth;
      this.height = this.imageHeight;
    }
    this.loaded.dispatch();
  }

  /** The element keeps its old picture until the next one is there. */
  private setInSight(isInSight: boolean): void {
    if (isInSight === this.isInSight) return;
    this.isInSight = isInSight;
    this.element.style.objectPosition = isInSight ? "" : OUT_OF_SIGHT;
  }

  private stopLoading(): void {
    const { loader } = this;
    if (!loader) return;
    this.loader = null;
    this.loaderQueue?.remove(loader);
    loader.cancel();
  }
}

/** Tells its image without a signal: a page has hundreds of them. */
class OwnLoader extends ImageLoader {
  constructor(
    private readonly owner: Image,
    url: string,
  ) {
    super(url);
    this.image = owner.element;
  }

  protected override announce(type: LoaderEventType): void {
    super.announce(type);
    if (type.name === "Complete" || type.name === "Fail") this.owner.loadEnded(type.name === "Complete");
  }
}

const fits = new Map<ScaleMode, string>([
  [ScaleMode.FILL, "cover"],
  [ScaleMode.FIT, "contain"],
  [ScaleMode.STRETCH, "contain"],
  [ScaleMode.NONE, "none"],
]);
