import type { DataScreen } from "app/screen/DataScreen";
import type { TPage } from "store/api/page/TPage";
import { ShowBackground } from "store/app/ApplicationSignals";
import { PageRouterMobile } from "store/page/route/PageRouterMobile";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { need } from "zinject/need";

export class VantoriPageRouterMobile extends PageRouterMobile {
  private readonly showBackground = need(ShowBackground);

  protected override route(page: TPage): void {
    this.showBackground.dispatch(true);
    super.route(page);
  }

  /** Keeps the choice of a language out of the history, since Back leads from there to the title's screen. */
  protected override isPlace(screen: DataScreen): boolean {
    return screen.type !== VantoriScreenType.PlaybackOptionPage;
  }

  protected override showCustom(name: string): void {
    if (name === "AccountWelcome") this.showScreenOf(VantoriScreenType.WelcomePage);
    else if (name === "PlaybackRestricted") this.showScreenOf(VantoriScreenType.PlaybackRestrictedPage);
    else super.showCustom(name);
  }
}
