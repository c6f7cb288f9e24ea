import { Alert, type AlertAction } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { need } from "zinject/need";

/** Leaves the app, once the user has said so. */
export class ApplicationExit {
  protected readonly raiseAlert = need(RaiseAlert);

  confirm(): void {
    this.raiseAlert.dispatch(
      new Alert(Alert.CONFIRMATION, {
        title: "Confirm Exit",
        actions: [
          { title: "Cancel", type: AlertActionType.Close },
          { title: "OK", type: AlertActionType.OK },
        ],
        actioned: (alert, action) => this.answered(alert, action),
      }),
    );
  }

  /** Leaves at once. */
  invoke(): void {}

  private answered(alert: Alert, { type }: AlertAction): void {
    alert.close?.();
    if (type === AlertActionType.OK) this.invoke();
  }
}
