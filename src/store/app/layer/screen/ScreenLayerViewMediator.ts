import { ScreenModel } from "app/screen/ScreenModel";
import { App } from "store/api/App";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { History } from "store/api/app/history/History";
import type { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class ScreenLayerViewMediator extends Mediator<ScreenLayerView> {
  private readonly screenModel = need(ScreenModel);
  private readonly history = need(History);
  private readonly cleared = need(ProfileSessionCleared);

  override onRegister(): void {
    const { view, screenModel, history } = this;
    view.data = screenModel.stack;
    view.leadsBackTo = (shown) => history.leadsBackTo(shown);
    this.mediate(
      App.launched.add(() => {
        const page = screenModel.get(ScreenType.ItemDetail);
        if (page) view.keepReady(page.view);
      }),
    );
    this.mediate(this.cleared.add(() => view.forgetViews()));
  }
}
