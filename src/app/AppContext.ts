import { AlertModel } from "app/alert/AlertModel";
import { LoadAlerts } from "app/alert/LoadAlerts";
import { LoadAlertsCommand } from "app/alert/LoadAlertsCommand";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { RaiseAlertCommand } from "app/alert/RaiseAlertCommand";
import { LayerModel } from "app/layer/LayerModel";
import { AsyncInProgress } from "app/mvc/AsyncInProgress";
import { ScreenModel } from "app/screen/ScreenModel";
import { Context } from "zmvc/impl/Context";
import { register } from "zmvc/Registrations";

/** The frame of an app: layers, screens and alerts. */
export class AppContext extends Context {
  override start(): void {
    super.start();
    register(this, {
      singletons: [LayerModel, AsyncInProgress, ScreenModel, AlertModel],
      commands: [
        [LoadAlerts, LoadAlertsCommand],
        [RaiseAlert, RaiseAlertCommand],
      ],
    });
  }
}
