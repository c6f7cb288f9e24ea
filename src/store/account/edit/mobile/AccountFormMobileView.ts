import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountPanel } from "store/account/edit/AccountPanel";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { Paragraph } from "store/account/edit/Paragraph";
import type { TProfile } from "store/api/account/profile/TProfile";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

export class AccountFormMobileView extends AccountMobileViewBase {
  readonly panel: AccountPanel;
  private readonly heading = set(Texts.h1(new Text()), { heading: 1 });

  constructor() {
    super();
    set(this.layout, { spacing: dp(24), paddingTop: dp(16) });
    const header = this.addComponent(new Paragraph(this.heading, dp(14)), { left: MARGIN, right: MARGIN });
    set(addKeylineHorizontal(header), { top: null, bottom: 0 });
    this.panel = this.addComponent(new AccountPanel());
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.heading.truncate(escapeMarkup(profile?.fullName ?? ""), 2);
  }
}
