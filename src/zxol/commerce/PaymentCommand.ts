import type { Answer } from "app/mvc/Answer";
import { ServiceError } from "app/mvc/ServiceError";
import { ODataError } from "odata/ODataError";
import { Console } from "zconsole/Console";
import { Exception } from "zcore/exception/Exception";
import { HttpLoader } from "zloader/HttpLoader";
import type { Loader } from "zloader/Loader";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/**
 * Base of the commands that take money or a voucher. The service may well have done so where its answer is lost or
 * can't be read. The command looks then, before it says that it has failed: nobody wants to pay twice.
 */
export abstract class PaymentCommand<R = void> extends ProfileCommand<R> {
  protected readonly scope = TokenScope.Commerce;

  /** Completes with what the service has answered. */
  protected abstract paid(content: unknown): void;

  /** Loads what the payment changes. Null where nobody may see it any more. */
  protected abstract reload(): Answer<unknown> | null;

  /** Completes if that shows the payment, and says whether it does. */
  protected abstract completeIfPaid(): boolean;

  protected override loadCompleted(content: unknown): void {
    try {
      this.paid(content);
    } catch (thrown) {
      this.look(() => this.failUnread(Exception.getMessage(thrown)));
    }
  }

  protected override loadFailed(error: LoaderErrorType, loader: Loader | null = this.loader): void {
    const status = (loader instanceof HttpLoader && loader.statusCode) || 0;
    const answered = error.name === "Data";
    const saysWhy = answered && error.data instanceof ODataError;
    const fail = () => {
      if (answered && !saysWhy) this.failUnread(error.message);
      else super.loadFailed(error, loader);
    };
    // A gateway that gives up doesn't know either.
    if (status >= 500 ? saysWhy : status >= 400) fail();
    else this.look(fail);
  }

  private look(fail: () => void): void {
    const reloaded = this.reload();
    if (!reloaded) {
      fail();
      return;
    }
    reloaded.finally(() => {
      if (this.outdated) this.cancel();
      else if (this.completeIfPaid()) this.service.tries.forget();
      else fail();
    });
  }

  /** The reason is for developers. */
  private failUnread(reason: string): void {
    Console.error(reason);
    const error = this.errorFrom(this.loader, this.failureCode, ServiceError.NO_REASON);
    error.raw = [{ message: error.message }];
    this.failed(error);
  }
}
