import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { ServiceCommand } from "app/mvc/ServiceCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { ODataError } from "odata/ODataError";
import { ODataService } from "odata/ODataService";
import type { Query } from "odata/Query";
import { Console } from "zconsole/Console";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import { isDevelopment } from "ztask/target/Param";
import { AccountState } from "zxol/common/AccountState";
import { failureTitle } from "zxol/common/failures";
import { type FieldMessage, type ValidationModifier, ZxolValidation } from "zxol/common/ZxolValidation";
import { Connectivity } from "zxol/device/Connectivity";

/**
 * Base of the commands that ask a data service.
 *
 *     export class LoadPurchasesCommand extends ODataServiceCommand<Purchase[]> {
 *       override execute(): void {
 *         this.load(Query.on("Purchases").top(20));
 *       }
 *
 *       protected override loadCompleted({ results }: Results<PurchaseRecord>): void {
 *         this.completed(results.map(purchaseFrom));
 *       }
 *     }
 *
 * What the service refuses fails the command with the messages of the form's fields in `raw`.
 */
export abstract class ODataServiceCommand<R = void> extends ServiceCommand<R> {
  /** The service itself. `CatalogueCommand` asks its copy on the delivery host. */
  protected readonly service = need(ODataService, "Data");
  protected readonly connectivity = need(Connectivity);
  protected readonly accountModel = need(AccountState);
  protected readonly zxolValidation = need(ZxolValidation);

  /** The path of the form's field for a field of what is sent: `{ Email: "username" }`. */
  protected readonly properties: Readonly<Record<string, string>> = {};
  protected readonly propertyModifiers: readonly ValidationModifier[] = [];
  /** Whether a refusal is told in the service's own words, where the app's text for its code would mislead. */
  protected readonly quotesService: boolean = false;

  /** Sends the command's request. */
  protected load(query: Query): void {
    this.loadFrom(this.service.createLoader(query));
  }

  /** Sends a request that has a payload, or headers of its own. */
  protected send(loader: HttpLoader<unknown>, payload: object): void {
    this.loader = loader;
    loader.send(payload);
  }

  protected override loadFailed(error: LoaderErrorType): void {
    const { loader, properties, propertyModifiers, accountModel } = this;
    const isQuoted = this.quotesService && this.connectivity.isOnline;
    const parsed =
      loader instanceof HttpLoader && !isQuoted
        ? this.zxolValidation.parse(properties, loader, accountModel.active, propertyModifiers)
        : null;
    if (isDevelopment && parsed) Console.error(`The service said ${error.message}`);
    this.failed(parsed ?? this.convertLoadErrorToServiceError(error));
  }

  protected override convertLoadErrorToServiceError(error: LoaderErrorType): ServiceError {
    const refusal = error.name === "Data" ? error.data : null;
    if (!(refusal instanceof ODataError)) return super.convertLoadErrorToServiceError(error);
    const serviceError = this.errorFrom(refusal.code || this.failureCode, refusal.message);
    serviceError.raw = refusal.raw;
    return serviceError;
  }

  /** Raises an alert for a missing network, even if a listener handles the failure. */
  protected override dispatchFailed(error: ServiceError): void {
    super.dispatchFailed(error);
    if (error.code === ZxolValidation.OFFLINE) this.raiseAlert.dispatch(new Alert(Number(error.code)));
  }

  protected override raiseDefaultError(error: ServiceError): void {
    if (error.code === ZxolValidation.OFFLINE) return;
    if (error.code === ServiceError.SERVER_ERROR && error.statusCode === 0) {
      this.raiseAlert.dispatch(new Alert(Number(ZxolValidation.OFFLINE)));
      return;
    }
    if (error.code === ServiceError.IGNORE || !Array.isArray(error.raw)) {
      super.raiseDefaultError(error);
      return;
    }
    const [{ path = "" } = {}] = error.raw as Partial<FieldMessage>[];
    const alert = new Alert(Alert.UNKNOWN_ERROR, {
      title: failureTitle(error),
      body: error.message.replace("$1", () => path), // no form is there to name the field
      actions: [
        { title: "Retry", type: AlertActionType.Retry },
        { title: "Close", type: AlertActionType.Close },
      ],
      actioned: this.retryHandler,
      raw: error.raw,
    });
    this.raiseAlert.dispatch(alert);
  }
}
