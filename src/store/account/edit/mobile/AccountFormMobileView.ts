import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountPanel } from "store/account/edit/AccountPanel";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import type { TProfile } from "store/api/account/profile/TProfile";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

export class AccountFormMobileView extends AccountMobileViewBase {
  readonly panel: AccountPanel;
  private readonly heading = Texts.multilined(Texts.h1(new Text()));

  constructor() {
    super();
    set(this.layout, { spacing: dp(24), paddingTop: dp(16) });
    const header = this.addComponent(new DataComponent(), { left: MARGIN, right: MARGIN });
    const heading = header.addChild(this.heading, { left: 0, right: 0, heading: 1 });
    heading.changed.add(({ height }: Changed<Text>) => {
      if (height) header.height = heading.height + dp(14);
    });
    set(addKeylineHorizontal(header), { top: null, bottom: 0 });
    this.panel = this.addComponent(new AccountPanel());
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.heading.truncate(profile?.fullName ?? "", 2);
  }
}
