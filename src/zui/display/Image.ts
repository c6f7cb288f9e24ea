import { createPicture, ImageLoader, showAtOnce } from "zloader/ImageLoader";
import type { LoaderEventType } from "zloader/LoaderEventType";
import type { LoaderQueue } from "zloader/LoaderQueue";
import { Signal0 } from "zsignal/Signal";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Rectangle } from "zui/display/Rectangle";
import { ScaleMode } from "zui/display/ScaleMode";

const OUT_OF_SIGHT = "100vw";

/**
 * Images that failed: they are tried again when the web view or the phone tells that the network is back. Only weak
 * references, so that a page that is gone takes its images along.
 */
const missing = new Set<WeakRef<Image>>();
addEventListener(
  "online",
  () => {
    const images = [...missing].map((reference) => reference.deref());
    missing.clear();
    for (const image of images) image?.load(image.source);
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
  /** Queue in which the picture waits for its turn; without one it loads at once. */
  loaderQueue: LoaderQueue | null = null;
  readonly loaded = new Signal0();
  readonly failed = new Signal0();
  /** Loads a picture that isn't at hand; null once it has. */
  private loader: ImageLoader | null = null;
  private isInSight = true;
  /** The entry among the images that failed. */
  private missed: WeakRef<Image> | null = null;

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
    if (this.missed) missing.delete(this.missed);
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
    element.alt = ""; // texts beside it say what it shows
    element.draggable = false;
    return element;
  }

  /** Called by the loader when it has ended. */
  loadEnded(isThere: boolean): void {
    this.loader = null;
    if (isThere) {
      this.showPicture();
      return;
    }
    this.element.removeAttribute("src"); // so that no broken picture shows
    missing.add((this.missed ??= new WeakRef(this)));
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

  /** Hides the old picture, which the element keeps until the next one has loaded. */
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

/** Tells its image directly: a page has hundreds of them, and signals would cost more. */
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
