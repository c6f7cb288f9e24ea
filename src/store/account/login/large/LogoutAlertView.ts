import type { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { InfoAlertView } from "vantori/view/alert/info/InfoAlertView";

/** Asks whether to sign out. */
export class LogoutAlertView extends InfoAlertView {
  protected override updateData(alert: Alert): void {
    alert.title = "Logout Confirmation";
    alert.body = "Select OK to continue";
    alert.actions = [
      { title: "OK", type: AlertActionType.OK },
      { title: "Close", type: AlertActionType.Close },
    ];
    super.updateData(alert);
  }
}
