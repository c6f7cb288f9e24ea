import type { Answer } from "app/mvc/Answer";
import { ODataError } from "odata/ODataError";
import { ODataLoader } from "odata/ODataLoader";
import { Exception } from "zcore/exception/Exception";
import { HttpLoader } from "zloader/HttpLoader";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";

/**
 * Base of the commands that must not do their work twice. Where the answer is lost or can't be read, the service may
 * well have done it: the command looks for the outcome before it says that it has failed.
 */
export abstract class OnceCommand<R = void> extends ProfileCommand<R> {
  /** Completes with the service's answer. Throws where that doesn't say what was done. */
  protected abstract read(content: unknown): void;

  /** Loads what the request changes. */
  protected abstract reload(): Answer;

  /** Completes if what was loaded shows the outcome, and says whether it does. */
  protected abstract completeIfDone(loaded: unknown): boolean;

  protected override loadCompleted(content: unknown): void {
    try {
      this.read(content);
    } catch (thrown) {
      const message = Exception.getMessage(thrown);
      const error = this.errorFrom(this.failureCode, message);
      error.raw = message; // for developers alone
      this.search(() => this.failed(error));
    }
  }

  /** A gateway that gives up on the service doesn't know either. */
  protected override loadFailed(error: LoaderErrorType): void {
    const { loader } = this;
    const status = (loader instanceof HttpLoader && loader.statusCode) || 0;
    const isRefusal = error.name === "Data" && error.data instanceof ODataError;
    const fail = () => super.loadFailed(error);
    if (status >= 500 ? isRefusal : status >= 400) fail();
    else this.search(fail);
  }

  /** Looks for the outcome once. */
  protected look(fail: () => void): void {
    const { completed, failed, cancelled } = this.reload();
    const end = (isFound: boolean) => {
      if (this.outdated) this.cancel();
      else if (!isFound) fail();
    };
    completed.addOnce((loaded) => end(!this.outdated && this.isFound(loaded)));
    failed.addOnce(() => end(false));
    cancelled.addOnce(() => end(false));
  }

  /** Completes if the outcome was loaded, and ends the try with that. */
  protected isFound(loaded: unknown): boolean {
    const isDone = this.completeIfDone(loaded);
    if (isDone) this.settleTry(true);
    return isDone;
  }

  private search(fail: () => void): void {
    this.settleTry(false);
    this.look(fail);
  }

  private settleTry(isKnown: boolean): void {
    if (this.loader instanceof ODataLoader) this.loader.settleTry(isKnown);
  }
}
