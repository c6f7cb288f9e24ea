import type { ScreenLayerView } from "app/screen/ScreenLayerView";
import { ScreenModel } from "app/screen/ScreenModel";
import type { Injects } from "zinject/Injects";
import { Mediator } from "zmvc/impl/Mediator";

export class ScreenLayerViewMediator extends Mediator<ScreenLayerView> {
  screenModel!: ScreenModel;

  static override inject(): Injects<ScreenLayerViewMediator> {
    return { screenModel: ScreenModel };
  }

  override onRegister(): void {
    this.view.data = this.screenModel.stack;
  }
}
