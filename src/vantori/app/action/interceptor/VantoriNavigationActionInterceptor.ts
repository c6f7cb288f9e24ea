import { ScreenModel } from "app/screen/ScreenModel";
import { AccountModel } from "store/api/account/AccountModel";
import { Logout } from "store/api/account/AccountRequests";
import { ChangePin } from "store/api/account/profile/ProfileRequests";
import { NavigationActionInterceptor } from "store/app/action/interceptor/NavigationActionInterceptor";
import { VantoriStaticPaths } from "vantori/api/page/VantoriStaticPaths";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { need } from "zinject/need";

/** Also leads back from the welcome page, which may sign the user out, and from the choice of a language version. */
export class VantoriNavigationActionInterceptor extends NavigationActionInterceptor {
  private readonly screenModel = need(ScreenModel);
  private readonly accountModel = need(AccountModel);
  private readonly vantoriStaticPaths = need(VantoriStaticPaths);
  private readonly logout = need(Logout);
  private readonly changePin = need(ChangePin);

  protected override home(): void {
    if (this.leaveWelcomePage()) super.home();
  }

  protected override back(): void {
    // The drawer lies above the page: it goes first, and the page stays.
    if (this.drawerModel.active) return;
    if (this.screenModel.active?.type === VantoriScreenType.PlaybackOptionPage) {
      this.intercepted = true;
      this.screenModel.pop();
      return;
    }
    if (this.leaveWelcomePage()) super.back();
  }

  /**
   * Signs out a user who leaves the welcome page without a PIN. Returns whether to go on: without a page to go back
   * to, signing out loads this page anew.
   */
  private leaveWelcomePage(): boolean {
    const { history, accountModel, changePin } = this;
    const profile = accountModel.knownProfile;
    if (history.entry.url.path !== this.vantoriStaticPaths.WELCOME || !profile) return true;
    if (profile.hasPin) {
      changePin.complete(null);
      return true;
    }
    this.logout.dispatch();
    changePin.cancel();
    this.intercepted = history.length === 1;
    return !this.intercepted;
  }
}
