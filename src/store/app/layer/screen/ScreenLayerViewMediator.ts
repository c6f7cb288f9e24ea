import { ScreenModel } from "app/screen/ScreenModel";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import type { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class ScreenLayerViewMediator extends Mediator<ScreenLayerView> {
  private readonly screenModel = need(ScreenModel);
  private readonly cleared = need(ProfileSessionCleared);

  override onRegister(): void {
    const { view } = this;
    view.data = this.screenModel.stack;
    this.mediate(this.cleared.add(() => view.forgetViews()));
  }
}
