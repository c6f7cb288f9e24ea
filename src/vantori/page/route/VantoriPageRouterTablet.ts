import { PageRouterTablet } from "store/page/route/PageRouterTablet";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";

export class VantoriPageRouterTablet extends PageRouterTablet {
  protected override showCustom(name: string): void {
    if (name === "AccountWelcome") this.showScreenOf(VantoriScreenType.WelcomePage);
    else super.showCustom(name);
  }
}
