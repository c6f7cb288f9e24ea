import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { NotAvailableView } from "store/account/edit/common/NotAvailableView";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { set } from "zcore/set";

export class ParentalControlsMobileView extends AccountMobileViewBase {
  constructor() {
    super();
    set(this.layout, { paddingTop: dp(20), paddingBottom: dp(20) });
    this.addComponent(new NotAvailableView("Parental Controls"), { left: MARGIN, right: MARGIN });
  }
}
