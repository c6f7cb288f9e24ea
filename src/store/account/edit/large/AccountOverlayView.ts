import { dp } from "app/style/Styles";
import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountOverview } from "store/account/edit/AccountOverview";
import { FormHeading } from "store/account/edit/FormHeading";
import { AccountOverlayLinkBar } from "store/account/edit/large/AccountOverlayLinkBar";
import type { TProfile } from "store/api/account/profile/TProfile";

export class AccountOverlayView extends TitledOverlayViewBase {
  readonly overview = new AccountOverview();
  private readonly linkBar = this.addComponent(new AccountOverlayLinkBar(), { right: MARGIN, y: dp(24) });

  constructor() {
    super();
    this.content.addComponent(new FormHeading("Personal Information", ""));
    this.content.addComponent(this.overview);
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.linkBar.setActiveProfile(isPrimary);
  }
}
