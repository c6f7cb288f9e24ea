import { Alert, type AlertAction } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertModel } from "app/alert/AlertModel";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { AsyncInProgress } from "app/mvc/AsyncInProgress";
import { RequestCommand } from "app/mvc/RequestCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { Exception } from "zcore/exception/Exception";
import { Console } from "zconsole/Console";
import { maybe, need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import type { Loader } from "zloader/Loader";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import type { LoaderEvent } from "zloader/LoaderEventType";
import { Lib } from "zui/Lib";

/** The alerts for failures that come without a number. */
const alertIds: Partial<Record<string, number>> = {
  [ServiceError.SERVER_ERROR]: 8001,
  [ServiceError.UNKNOWN]: 8002,
  [ServiceError.PROCESSING]: 8003,
};

/**
 * Base of the commands that load something or work on for a while. `execute` calls `loadFrom`, `loadCompleted` makes
 * the result of what came, and `completed` or `failed` answers with the next frame.
 *
 * A failure that nobody listens to is shown in an alert, whose "Retry" runs the command again.
 */
export abstract class ServiceCommand<R = void> extends RequestCommand<R> {
  protected readonly asyncInProgress = maybe(AsyncInProgress);
  protected readonly raiseAlert = need(RaiseAlert);
  protected readonly alertModel = need(AlertModel);

  /** The code for failures that come without one from the service. */
  protected readonly failureCode: string = ServiceError.SERVER_ERROR;

  private watched: Loader | null = null;
  private outcome: (() => void) | null = null;

  override init(): void {
    super.init();
    this.asyncInProgress?.dispatch(true);
  }

  get loader(): Loader | null {
    return this.watched;
  }

  /** The command follows the loader that is set, and cancels it when it is cancelled itself. */
  set loader(loader: Loader | null) {
    this.watched?.loaded.remove(this.loadProgressed);
    this.watched = loader;
    loader?.loaded.add(this.loadProgressed);
  }

  protected loadFrom(loader: Loader): void {
    this.loader = loader;
    loader.load();
  }

  /** Whether the loaded answer is no longer of use. It is dropped then, and the request ends as cancelled. */
  protected get outdated(): boolean {
    return false;
  }

  protected override stop(): void {
    const { loader } = this;
    this.loader = null;
    loader?.cancel();
    this.asyncInProgress?.dispatch(false);
  }

  /** Answers with the result made from the loaded content. An error thrown here fails the command. */
  protected loadCompleted(_content: unknown): void {
    this.completed(undefined as R);
  }

  protected loadFailed(error: LoaderErrorType): void {
    this.failed(this.convertLoadErrorToServiceError(error));
  }

  protected convertLoadErrorToServiceError(error: LoaderErrorType): ServiceError {
    const data = error.name === "Data";
    const message = data ? `Data(${error.message})` : error.message;
    const serviceError = this.errorFrom(this.failureCode, message);
    serviceError.raw = data ? error.data : error;
    return serviceError;
  }

  /** Answers with the next frame, as `failed` does. Of several calls until then the last counts. */
  protected completed(result: R): void {
    this.answerSoon(() => this.dispatchCompleted(result));
  }

  protected failed(error: ServiceError): void {
    if (!this.cancelled) Console.error(String(error));
    this.answerSoon(() => this.dispatchFailed(error));
  }

  protected dispatchCompleted(result: R): void {
    this.asyncInProgress?.dispatch(false);
    this.answer?.complete(result);
  }

  protected dispatchFailed(error: ServiceError): void {
    this.asyncInProgress?.dispatch(false);
    const { answer } = this;
    if (!answer) return;
    const heard = answer.hearsFailure;
    answer.fail(error);
    if (!heard) this.raiseDefaultError(error);
  }

  /** Shows an alert for a failure without a listener. */
  protected raiseDefaultError(error: ServiceError): void {
    if (error.code === ServiceError.IGNORE) return;
    const id = alertIds[error.code] ?? (Number(error.code) || Alert.UNKNOWN_ERROR);
    // An alert with a view of its own has another meaning, and isn't used for a failure of the same number.
    const alert = new Alert(this.alertModel.get(id)?.view ? Alert.UNKNOWN_ERROR : id, { raw: error.raw });
    if (!(error.code in alertIds)) alert.actioned = this.retryHandler;
    this.raiseAlert.dispatch(alert);
  }

  /** For alerts about a failure: "Retry" runs the command again, for the same answer. */
  protected readonly retryHandler = (alert: Alert, { type }: AlertAction): void => {
    alert.close?.();
    if (type !== AlertActionType.Retry || !this.answer?.reopen()) return;
    this.asyncInProgress?.dispatch(true);
    Lib.frameEntered.addOnce(() => this.execute());
  };

  private readonly loadProgressed = ({ type }: LoaderEvent): void => {
    const { loader } = this;
    if (this.cancelled) {
      loader?.cancel(); // the load began after the command was cancelled
      return;
    }
    const hasEnded = type.name === "Complete" || type.name === "Fail";
    if (hasEnded && this.outdated) {
      this.cancel();
      return;
    }
    try {
      if (hasEnded) loader?.loaded.remove(this.loadProgressed);
      if (type.name === "Complete") this.loadCompleted(loader?.content);
      if (type.name === "Fail") this.loadFailed(type.error);
      if (type.name === "Cancel") this.cancel(); // the load was cancelled from outside
    } catch (thrown) {
      const error = this.errorFrom(ServiceError.PROCESSING, Exception.getMessage(thrown));
      error.raw = Exception.getStackTrace(thrown);
      this.failed(error);
    }
  };

  /** A failure with what the loader knows of it. */
  protected errorFrom(code: string, message: string): ServiceError {
    const { loader } = this;
    const error = new ServiceError(code, message, loader?.url ?? null);
    if (loader instanceof HttpLoader) error.statusCode = loader.statusCode;
    return error;
  }

  /** Answers with the next frame: by then the caller listens, and the loader's own call has returned. */
  private answerSoon(outcome: () => void): void {
    this.outcome = outcome;
    Lib.frameEntered.addOnce(this.deliver);
  }

  private readonly deliver = (): void => {
    const { outcome } = this;
    this.outcome = null;
    if (!this.cancelled) outcome?.();
  };
}
