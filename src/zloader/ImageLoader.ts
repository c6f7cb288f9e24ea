import { LoaderBase } from "zloader/LoaderBase";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** Loads a picture, into the given element where there is one. */
export class ImageLoader extends LoaderBase<HTMLImageElement> {
  image: HTMLImageElement | null = null;

  protected loaderLoad(): void {
    const image = (this.content = this.image ?? createPicture());
    if (showAtOnce(image, this.url!)) {
      this.loaderComplete();
      return;
    }
    image.onload = image.onerror = () => this.settle(image);
    this.expectAnswer();
  }

  protected loaderCancel(): void {
    const image = this.content;
    if (!image) return;
    image.onload = image.onerror = null;
    image.removeAttribute("src");
  }

  private settle(image: HTMLImageElement): void {
    image.onload = image.onerror = null;
    if (image.naturalWidth > 0) this.loaderComplete();
    else this.loaderFail(LoaderErrorType.IO(`No picture at ${this.url ?? ""}`));
  }
}

export function createPicture(): HTMLImageElement {
  const image = document.createElement("img");
  image.crossOrigin = "anonymous"; // else it could be drawn, but not read back
  return image;
}

/** Gives the element a picture, and returns whether it shows at once: the web view keeps many in memory. */
export function showAtOnce(image: HTMLImageElement, url: string): boolean {
  image.src = url;
  return image.complete && image.naturalWidth > 0;
}
