import { LoaderBase } from "zloader/LoaderBase";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** Loads a picture, into the given element where there is one. */
export class ImageLoader extends LoaderBase<HTMLImageElement> {
  image: HTMLImageElement | null = null;

  protected loaderLoad(): void {
    const image = this.image ?? new Image();
    this.content = image;
    if (image.crossOrigin === null) image.crossOrigin = "Anonymous"; // else it could be drawn, but not read back
    image.src = this.url!;
    // A picture that the web view still holds is there at once.
    if (image.complete && image.naturalWidth > 0) {
      this.loaderComplete();
      return;
    }
    image.onload = image.onerror = () => {
      this.settle(image);
    };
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
