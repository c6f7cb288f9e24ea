import type { ScreenLayerView } from "app/screen/ScreenLayerView";
import { ScreenModel } from "app/screen/ScreenModel";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class ScreenLayerViewMediator extends Mediator<ScreenLayerView> {
  private readonly screenModel = need(ScreenModel);

  override onRegister(): void {
    this.view.data = this.screenModel.stack;
  }
}
