import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountPanel } from "store/account/edit/AccountPanel";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import type { TProfile } from "store/api/account/profile/TProfile";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

export class AccountFormMobileView extends AccountMobileViewBase {
  private readonly heading = Texts.h1(new Text());
  readonly panel: AccountPanel;

  constructor() {
    super();
    set(this.layout, { spacing: dp(24), paddingTop: dp(16) });
    const header = this.addComponent(new DataComponent(), { left: MARGIN, right: MARGIN, height: dp(50) });
    header.addChild(this.heading, { left: 0, right: 0, heading: 1 });
    set(addKeylineHorizontal(header), { top: null, bottom: 0 });
    this.panel = this.addComponent(new AccountPanel());
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.heading.truncate(profile?.fullName ?? "");
  }
}
