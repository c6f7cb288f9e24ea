import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";

export class RaiseAlertCommand extends Command {
  alert!: Alert;
  alertModel!: AlertModel;

  static override inject(): Injects<RaiseAlertCommand> {
    return { alert: Alert, alertModel: AlertModel };
  }

  override execute(): void {
    this.alertModel.raise(this.alert);
  }
}
