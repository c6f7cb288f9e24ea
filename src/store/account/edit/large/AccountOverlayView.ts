import { dp } from "app/style/Styles";
import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountOverview } from "store/account/edit/AccountOverview";
import { AccountOverlayLinkBar } from "store/account/edit/large/AccountOverlayLinkBar";
import type { TProfile } from "store/api/account/profile/TProfile";

export class AccountOverlayView extends TitledOverlayViewBase {
  readonly overview = this.content.addComponent(new AccountOverview());
  private readonly linkBar = this.addComponent(new AccountOverlayLinkBar(), { right: MARGIN, y: dp(24) });

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.linkBar.setActiveProfile(isPrimary);
  }
}
