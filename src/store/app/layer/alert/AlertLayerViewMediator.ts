import { AlertModel } from "app/alert/AlertModel";
import type { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import type { Injects } from "zinject/Injects";
import { Mediator } from "zmvc/impl/Mediator";

export class AlertLayerViewMediator extends Mediator<AlertLayerView> {
  alertModel!: AlertModel;

  static override inject(): Injects<AlertLayerViewMediator> {
    return { alertModel: AlertModel };
  }

  override onRegister(): void {
    const { alertModel, view } = this;
    alertModel.autoClearPoppedState();
    view.data = alertModel.stack;
  }
}
