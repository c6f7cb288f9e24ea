import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountMenuView } from "store/account/edit/AccountMenuView";
import { AccountOverview } from "store/account/edit/AccountOverview";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import type { TProfile } from "store/api/account/profile/TProfile";
import { set } from "zcore/set";

export class AccountMobileView extends AccountMobileViewBase {
  readonly overview: AccountOverview;
  private readonly menu = new AccountMenuView();

  constructor() {
    super();
    set(this.layout, { paddingTop: dp(20), paddingBottom: dp(30) });
    this.overview = this.addComponent(new AccountOverview());
    this.addComponent(this.menu, { left: MARGIN, right: MARGIN });
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.menu.setActiveProfile(isPrimary, false);
  }
}
