import { AlertModel } from "app/alert/AlertModel";
import type { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class AlertLayerViewMediator extends Mediator<AlertLayerView> {
  private readonly alertModel = need(AlertModel);

  override onRegister(): void {
    const { alertModel, view } = this;
    alertModel.autoClearPoppedState();
    view.data = alertModel.stack;
  }
}
