import { Alert, type AlertAction } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { Injects } from "zinject/Injects";

/** Leaves the app, once the user has said so. */
export class ApplicationExit {
  raiseAlert!: RaiseAlert;

  static inject(): Injects<ApplicationExit> {
    return { raiseAlert: RaiseAlert };
  }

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
