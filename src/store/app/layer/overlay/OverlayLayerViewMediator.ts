import { ScreenModel } from "app/screen/ScreenModel";
import type { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class OverlayLayerViewMediator extends Mediator<OverlayLayerView> {
  private readonly overlayModel = need(OverlayModel);
  private readonly screenModel = need(ScreenModel);

  override onRegister(): void {
    const { overlayModel, screenModel, view } = this;
    view.data = overlayModel.stack;
    this.mediate(
      screenModel.stack.changed.add(() => {
        view.preventClose = screenModel.active?.type === ScreenType.Empty;
      }),
    );
  }
}
