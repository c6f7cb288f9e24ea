import { AlertModel } from "app/alert/AlertModel";
import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { NavigationAction } from "store/api/app/NavigationAction";
import { DrawerModel } from "store/app/drawer/DrawerModel";
import { CommerceModel } from "store/commerce/Commerce";
import type { Injects } from "zinject/Injects";

/** Goes back and home through the history, as long as nothing lies above the page. */
export class NavigationActionInterceptor extends ActionInterceptorBase<typeof NavigationAction> {
  alertModel!: AlertModel;
  drawerModel!: DrawerModel;
  /** Only on tablets. */
  commerceModel!: CommerceModel | null;

  constructor() {
    super(NavigationAction);
  }

  static override inject(): Injects<NavigationActionInterceptor> {
    return { alertModel: AlertModel, drawerModel: DrawerModel, commerceModel: CommerceModel };
  }

  protected intercept({ name }: NavigationAction): void {
    if (name === "Home") this.home();
    else if (this.alertModel.active) return;
    else if (name === "Back") this.back();
    else if (name === "Close" && this.commerceModel) this.close(this.commerceModel);
  }

  protected home(): void {
    this.intercepted = true;
    const { history, staticPaths } = this;
    if (history.length > 0 && !history.goToPath(staticPaths.defaultStartPath))
      history.replace({}, undefined, staticPaths.defaultStartPath);
  }

  protected override back(): void {
    if (!this.commerceModel?.active && !this.drawerModel.active && this.history.position > 0) super.back();
  }

  /** Closes the checkout, else the page that shows as an overlay. */
  private close(commerceModel: CommerceModel): void {
    if (commerceModel.active) {
      this.intercepted = true;
      commerceModel.pop();
      return;
    }
    const { history } = this;
    for (let index = history.position - 1; index >= 0; index--) {
      const { data } = history.entryAt(index)?.state ?? {};
      if (!data || data.overlay) continue;
      this.go(index - history.position);
      return;
    }
  }
}
