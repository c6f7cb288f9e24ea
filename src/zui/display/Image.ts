import { ImageLoader } from "zloader/ImageLoader";
import type { LoaderEvent } from "zloader/LoaderEventType";
import type { LoaderQueue } from "zloader/LoaderQueue";
import { Signal0 } from "zsignal/Signal";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Rectangle } from "zui/display/Rectangle";
import { ScaleMode } from "zui/display/ScaleMode";

/** Shows the picture at an address, and nothing until it is there. */
export class Image extends observed(Rectangle, {
  url: "",
  /** Takes the picture's own size. */
  autoSize: true,
  scaleMode: ScaleMode.NONE as ScaleMode,
}) {
  /** The picture's own size, 0 until it is there. */
  imageWidth = 0;
  imageHeight = 0;
  readonly image = document.createElement("img");
  /** Many pictures may wait here for their turn. */
  loaderQueue: LoaderQueue | null = null;
  readonly loaded = new Signal0();
  readonly failed = new Signal0();
  private ownLoader!: ImageLoader;

  constructor() {
    super();
    this.image.alt = ""; // what it shows is said in words beside it
    this.image.draggable = false;
    this.element.append(this.image);
    this.loader = new ImageLoader();
  }

  get loader(): ImageLoader {
    return this.ownLoader;
  }

  set loader(loader: ImageLoader) {
    if (this.ownLoader) {
      this.ownLoader.image = null;
      this.ownLoader.loaded.removeAll();
    }
    this.ownLoader = loader;
    loader.loaded.add(this.loaderChanged);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.width || changed.height || changed.scaleMode) this.updateScale();
    if (changed.url) this.load(this.url);
  }

  load(url: string | null): void {
    const { loader, loaderQueue } = this;
    this.visible = false;
    this.imageWidth = this.imageHeight = 0;
    loader.image = this.image;
    loader.url = url;
    loaderQueue?.remove(loader);
    if (!url) return;
    if (loaderQueue) loaderQueue.add(loader);
    else loader.load();
  }

  protected loadComplete(): void {
    this.imageWidth = this.image.naturalWidth;
    this.imageHeight = this.image.naturalHeight;
    if (this.autoSize) {
      this.width = this.imageWidth;
      this.height = this.imageHeight;
    }
    this.updateScale();
    this.visible = true;
    this.loaded.dispatch();
  }

  protected loadFail(): void {
    this.failed.dispatch();
  }

  private readonly loaderChanged = ({ type }: LoaderEvent) => {
    if (type.name === "Complete") this.loadComplete();
    if (type.name === "Fail") this.loadFail();
  };

  /** Puts the picture in the middle of the box. Where it reaches beyond, `clip` cuts it. */
  private updateScale(): void {
    const { image, imageWidth, imageHeight, width, height } = this;
    if (!imageWidth || !imageHeight) return;
    const scale = scaleFor(this.scaleMode, width / imageWidth, height / imageHeight);
    image.width = Math.trunc(imageWidth * scale);
    image.height = Math.trunc(imageHeight * scale);
    image.style.left = `${Math.trunc((width - image.width) / 2)}px`;
    image.style.top = `${Math.trunc((height - image.height) / 2)}px`;
  }
}

function scaleFor(mode: ScaleMode, x: number, y: number): number {
  switch (mode) {
    case ScaleMode.FILL:
      return Math.max(x, y);
    case ScaleMode.FIT:
    case ScaleMode.STRETCH:
      return Math.min(x, y);
    default:
      return 1;
  }
}
