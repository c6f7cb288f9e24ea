import { ScreenModel } from "app/screen/ScreenModel";
import type { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { StackLayerMediator } from "store/app/layer/StackLayerMediator";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";

export class OverlayLayerViewMediator extends StackLayerMediator<OverlayLayerView> {
  private readonly overlayModel = need(OverlayModel);
  private readonly screenModel = need(ScreenModel);

  override onRegister(): void {
    const { overlayModel, screenModel, view } = this;
    this.show(overlayModel, OverlayType.ItemDetail);
    this.mediate(
      screenModel.stack.changed.add(() => {
        view.preventClose = screenModel.active?.type === ScreenType.Empty;
      }),
    );
  }
}
