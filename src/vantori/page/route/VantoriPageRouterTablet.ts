import type { TPage } from "store/api/page/TPage";
import { PageRouterTablet } from "store/page/route/PageRouterTablet";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";

export class VantoriPageRouterTablet extends PageRouterTablet {
  protected override showCustom(page: TPage, name: string): void {
    if (name === "AccountWelcome") this.showScreenOf(page, { type: VantoriScreenType.WelcomePage });
    else super.showCustom(page, name);
  }
}
