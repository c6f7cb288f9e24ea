import { ScreenModel } from "app/screen/ScreenModel";
import type { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { StackLayerMediator } from "store/app/layer/StackLayerMediator";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";

export class ScreenLayerViewMediator extends StackLayerMediator<ScreenLayerView> {
  private readonly screenModel = need(ScreenModel);

  override onRegister(): void {
    this.show(this.screenModel, ScreenType.ItemDetail);
  }
}
