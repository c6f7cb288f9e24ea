import { Alert } from "app/alert/Alert";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { ModalLoadingAlertView } from "vantori/app/layer/alert/ModalLoadingAlertView";

/** Covers the app while it is busy. The code that raises the alert also closes it. */
export class ModalLoadingAlert extends Alert {
  static readonly PREPARE_PLAYBACK = -1000;

  static preparePlayback(): ModalLoadingAlert {
    return new ModalLoadingAlert(
      ModalLoadingAlert.PREPARE_PLAYBACK,
      LocaleStrings.get("modalalert-prepare-playback"),
    );
  }

  constructor(id: number, title: string) {
    super(id, { title, view: ModalLoadingAlertView });
  }
}
