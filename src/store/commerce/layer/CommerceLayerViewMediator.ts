import { App } from "store/api/App";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { CommerceModel, CommerceType } from "store/commerce/Commerce";
import type { CommerceLayerView } from "store/commerce/layer/CommerceLayerView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class CommerceLayerViewMediator extends Mediator<CommerceLayerView> {
  private readonly commerceModel = need(CommerceModel);
  private readonly cleared = need(ProfileSessionCleared);

  override onRegister(): void {
    const { commerceModel, view } = this;
    view.data = commerceModel.stack;
    this.mediate(
      App.launched.add(() => {
        const panel = commerceModel.get(CommerceType.Purchase);
        if (panel) view.keepReady(panel.view);
      }),
    );
    this.mediate(this.cleared.add(() => view.forgetViews()));
  }
}
