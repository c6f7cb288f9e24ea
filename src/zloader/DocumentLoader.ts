import { isOf } from "zcore/Enum";
import { Exception } from "zcore/exception/Exception";
import { HttpLoader } from "zloader/HttpLoader";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** Loads a text and parses it as a document. */
export abstract class DocumentLoader<D, T> extends HttpLoader<T> {
  /** Makes the content from the document. It may throw, a `LoaderErrorType` too. */
  parseData: ((document: D) => T) | null = null;

  protected abstract parse(text: string): D;

  protected override httpData(text: string): void {
    const error = this.read(text);
    if (error) this.loaderFail(error);
    else this.loaderComplete();
  }

  private read(text: string): LoaderErrorType | null {
    let document: D;
    try {
      document = this.parse(text);
    } catch (error) {
      return LoaderErrorType.Format(Exception.getMessage(error));
    }
    try {
      this.content = this.parseData ? this.parseData(document) : (document as unknown as T);
      return null;
    } catch (error) {
      return isOf(LoaderErrorType, error) ? error : LoaderErrorType.Data(Exception.getMessage(error), text);
    }
  }
}
