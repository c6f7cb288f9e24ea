import { Alert } from "app/alert/Alert";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { ServiceError } from "app/mvc/ServiceError";
import { HandsetApi } from "handset/api/HandsetApi";
import { NetworkState } from "handset/api/connection/NetworkState";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { ModalLoadingAlert } from "vantori/app/layer/alert/ModalLoadingAlert";
import { need } from "zinject/need";
import { saidByService } from "zxol/common/failures";
import { ZxolValidation } from "zxol/common/ZxolValidation";

/** The alert "Preparing playback...", from the tap until the player opens. Closing it earlier ends the start. */
export class PreparingPlayback {
  private readonly raiseAlert = need(RaiseAlert);
  private readonly handsetApi = need(HandsetApi);

  private alert: Alert | null = null;
  private endStart: (() => void) | null = null;

  /** Shows the alert, or keeps the one from the step before. */
  show(endStart: () => void): void {
    this.endStart = endStart;
    if (this.alert) return;
    const alert = ModalLoadingAlert.preparePlayback();
    this.alert = alert;
    alert.state.destroy = () => {
      if (this.alert !== alert) return;
      this.alert = null;
      this.endStart?.();
    };
    this.raiseAlert.dispatch(alert);
  }

  /** Closes the alert without ending the start. */
  hide(): void {
    const { alert } = this;
    this.alert = this.endStart = null;
    alert?.close?.();
  }

  /** Says why nothing plays, unless the network is missing: the app has an alert of its own for that. */
  fail(error: ServiceError | null = null, title = ""): void {
    this.hide();
    if (error?.code === ZxolValidation.OFFLINE || error?.code === ServiceError.IGNORE) return;
    if (this.handsetApi.connection.networkState === NetworkState.None) return;
    const alert = new Alert(null, {
      title: title || LocaleStrings.get("load-player-source-error-title"),
      body: (error && saidByService(error)) ?? LocaleStrings.get("load-player-source-error"),
    });
    this.raiseAlert.dispatch(alert);
  }
}
