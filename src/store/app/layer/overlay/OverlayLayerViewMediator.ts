import { ScreenModel } from "app/screen/ScreenModel";
import { App } from "store/api/App";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { History } from "store/api/app/history/History";
import type { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class OverlayLayerViewMediator extends Mediator<OverlayLayerView> {
  private readonly overlayModel = need(OverlayModel);
  private readonly screenModel = need(ScreenModel);
  private readonly history = need(History);
  private readonly cleared = need(ProfileSessionCleared);

  override onRegister(): void {
    const { history, overlayModel, screenModel, view } = this;
    view.data = overlayModel.stack;
    view.leadsBackTo = (shown) => history.leadsBackTo(shown);
    this.mediate(
      App.launched.add(() => {
        const page = overlayModel.get(OverlayType.ItemDetail);
        if (page) view.keepReady(page.view);
      }),
    );
    this.mediate(this.cleared.add(() => view.forgetViews()));
    this.mediate(
      screenModel.stack.changed.add(() => {
        view.preventClose = screenModel.active?.type === ScreenType.Empty;
      }),
    );
  }
}
