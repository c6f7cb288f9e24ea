import { dp } from "app/style/Styles";
import { CreditCardViewDefault } from "store/account/edit/billing/CreditCardViewDefault";
import { DeleteButton, MakeDefaultButton } from "store/account/edit/common/AccountButtons";
import { FormHeading } from "store/account/edit/FormHeading";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ButtonEvent } from "zui/control/ButtonEvent";

/** The account's cards and wallet. */
export class BillingMobileView extends AccountMobileViewBase {
  readonly cards = new CreditCardViewDefault();
  deleteActioned: ((card: TPaymentMethod) => void) | null = null;
  makeDefaultActioned: ((card: TPaymentMethod) => void) | null = null;

  constructor() {
    super();
    const paddingTop = dp(forBuild({ phone: 0, tablet: 20 }));
    set(this.layout, { spacing: dp(10), paddingTop, paddingBottom: dp(30) });
    this.addComponent(new FormHeading("Payment Methods", ""));
    this.addComponent(this.cards);
    this.dispatcher.add((_event, button) => {
      const card = button.data as TPaymentMethod;
      if (button instanceof DeleteButton) this.deleteActioned?.(card);
      else if (button instanceof MakeDefaultButton) this.makeDefaultActioned?.(card);
      else return false;
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }
}
