import type { Outcome } from "app/mvc/ActionSequence";
import { isRefusal } from "odata/ODataError";
import { ODataLoader } from "odata/ODataLoader";
import { Query } from "odata/Query";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import { AuthCommandBase } from "zxol/account/auth/AuthCommandBase";
import { TokenScope } from "zxol/account/auth/TokenScope";

/**
 * Base of the commands that set a password or a PIN. The old one may be void though the answer is lost: so the command
 * tries the new one before it fails.
 */
export abstract class SecretCommand<R = void> extends AuthCommandBase<R> {
  protected override readonly scope = TokenScope.Settings;

  /** The service's name for the change. */
  protected abstract readonly operation: string;
  protected abstract readonly payload: object;

  /** Gets a token with the new secret. */
  protected abstract tryNew(): Outcome;

  protected override execute2(): void {
    this.ask(this.query, "POST", this.payload);
  }

  /**
   * Whether the same change was sent before, with an outcome that is still unknown. The old secret may prove nothing
   * then, so the token that was got with it counts.
   */
  protected get mayBeDone(): boolean {
    const { service, tries, tokenModel, scope } = this;
    const request = service.createLoader(this.query).requestFor(this.payload);
    return tries.isOpen(request) && tokenModel.tokenWithScope(scope)?.expired === false;
  }

  protected override loadFailed(error: LoaderErrorType): void {
    const fail = () => super.loadFailed(error);
    if (isRefusal(error)) fail();
    else this.look(fail);
  }

  /** Completes if the new secret holds. Otherwise calls `fail`. */
  protected look(fail: () => void): void {
    const { completed, failed, cancelled } = this.tryNew();
    completed.addOnce(() => {
      // Else the same change at another time would count as a repeated one, and not be made.
      if (this.loader instanceof ODataLoader) this.loader.settleTry(true);
      this.loadCompleted(null);
    });
    failed!.addOnce(fail);
    cancelled!.addOnce(() => this.cancel());
  }

  private get query(): Query {
    return Query.on(this.operation).once();
  }
}
