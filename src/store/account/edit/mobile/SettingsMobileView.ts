import { dp } from "app/style/Styles";
import { AccountSettingsView } from "store/account/edit/AccountSettingsView";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";

export class SettingsMobileView extends AccountMobileViewBase {
  readonly settings = this.addComponent(new AccountSettingsView());

  constructor() {
    super();
    this.layout.paddingBottom = dp(30);
  }
}
