import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { AccountPanel } from "store/account/edit/AccountPanel";
import type { TProfile } from "store/api/account/profile/TProfile";

export class AccountFormOverlayView extends TitledOverlayViewBase {
  readonly panel = this.content.addComponent(new AccountPanel());

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.headingText = profile?.fullName ?? "";
  }
}
