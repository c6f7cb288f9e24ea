import { dp } from "app/style/Styles";
import { AccountSettingsView } from "store/account/edit/AccountSettingsView";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { set } from "zcore/set";

export class SettingsMobileView extends AccountMobileViewBase {
  readonly settings = this.addComponent(new AccountSettingsView());

  constructor() {
    super();
    set(this.layout, { paddingTop: dp(20), paddingBottom: dp(30) });
  }
}
