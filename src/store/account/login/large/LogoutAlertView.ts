import type { Alert } from "app/alert/Alert";
import { choice } from "app/alert/choice";
import { InfoAlertView } from "vantori/view/alert/info/InfoAlertView";

/** Asks whether to sign out. */
export class LogoutAlertView extends InfoAlertView {
  protected override updateData(alert: Alert): void {
    alert.title = "Logout Confirmation";
    alert.body = "Select OK to continue";
    alert.actions = choice("OK", "Close");
    super.updateData(alert);
  }
}
