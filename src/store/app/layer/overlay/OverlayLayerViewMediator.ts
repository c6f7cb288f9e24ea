import { ScreenModel } from "app/screen/ScreenModel";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import type { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class OverlayLayerViewMediator extends Mediator<OverlayLayerView> {
  private readonly overlayModel = need(OverlayModel);
  private readonly screenModel = need(ScreenModel);
  private readonly cleared = need(ProfileSessionCleared);

  override onRegister(): void {
    const { overlayModel, screenModel, view } = this;
    view.data = overlayModel.stack;
    this.mediate(this.cleared.add(() => view.forgetViews()));
    this.mediate(
      screenModel.stack.changed.add(() => {
        view.preventClose = screenModel.active?.type === ScreenType.Empty;
      }),
    );
  }
}
