import { ScreenModel } from "app/screen/ScreenModel";
import type { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { ScreenType } from "store/view/screen/ScreenType";
import type { Injects } from "zinject/Injects";
import { Mediator } from "zmvc/impl/Mediator";

export class OverlayLayerViewMediator extends Mediator<OverlayLayerView> {
  overlayModel!: OverlayModel;
  screenModel!: ScreenModel;

  static override inject(): Injects<OverlayLayerViewMediator> {
    return { overlayModel: OverlayModel, screenModel: ScreenModel };
  }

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
