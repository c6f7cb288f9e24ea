import { AlertModel } from "app/alert/AlertModel";
import { ScreenModel } from "app/screen/ScreenModel";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { NavigationAction } from "store/api/app/NavigationAction";
import { ApplicationExit } from "store/app/ApplicationExit";
import { DrawerModel } from "store/app/drawer/DrawerModel";
import { CommerceModel } from "store/commerce/Commerce";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { maybe, need } from "zinject/need";

/** Goes back where the history can't: closes what lies on top, and in the end asks to leave the app. */
export class NavigationActionHandler extends ActionHandlerBase<typeof NavigationAction> {
  private readonly screenModel = need(ScreenModel);
  private readonly overlayModel = need(OverlayModel);
  private readonly alertModel = need(AlertModel);
  private readonly applicationExit = need(ApplicationExit);
  private readonly drawerModel = need(DrawerModel);
  /** Only on tablets. */
  private readonly commerceModel = maybe(CommerceModel);

  constructor() {
    super(NavigationAction);
  }

  protected process({ name }: NavigationAction): void {
    if (name === "Back") this.back();
    if (name === "Exit") this.applicationExit.confirm();
    if (name === "Close") {
      this.alertModel.closeAll();
      this.commerceModel?.stack.clear();
      this.drawerModel.hide(true);
      this.overlayModel.stack.clear();
    }
  }

  private back(): void {
    const { alertModel, commerceModel, drawerModel, overlayModel, screenModel } = this;
    if (alertModel.active) {
      if (alertModel.active.needsAnswer) this.applicationExit.confirm();
      else alertModel.close();
    } else if (commerceModel?.active) commerceModel.pop();
    else if (drawerModel.active) drawerModel.hide(true);
    else if (overlayModel.active) overlayModel.pop();
    else if (screenModel.stack.size > 1) screenModel.pop();
    else this.applicationExit.confirm();
  }
}
