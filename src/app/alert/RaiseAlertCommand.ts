import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

export class RaiseAlertCommand extends Command {
  private readonly alert = need(Alert);
  private readonly alertModel = need(AlertModel);

  override execute(): void {
    this.alertModel.raise(this.alert);
  }
}
