import { dp } from "app/style/Styles";
import type { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import { creditFor, toCents } from "store/api/commerce/PurchaseRequest";
import { TOffer } from "store/api/item/offer/TOffer";
import { TWallet } from "store/api/commerce/TWallet";
import { Currencies } from "store/api/util/Currencies";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const SHORT_STYLE = `color: #f50013; font-size: ${dp(forBuild({ phone: 18, tablet: 15 }))}px;`;

/** A purchase's price, and the wallet's credit after it. Set `data` again after each change of the checkout. */
export class PaymentPricingView extends DataComponent {
  declare data: PurchaseRequest | null;
  isPrimaryProfile = false;
  /** Whether the profile pays with the account's cards, of which there is none. */
  hasNoSharedCreditCards = false;
  private readonly pricing = this.addChild(Texts.multilined(Texts.h4(new Text())), { left: 0, right: 0 });

  constructor() {
    super();
    this.pricing.bindValue("height", this, "height");
  }

  protected override updateData({ offer, purchasePayments }: PurchaseRequest): void {
    const { price, displayPrice } = offer;
    this.visible = offer !== TOffer.NULL;
    const [first, ...others] = purchasePayments.map(({ paymentMethod }) => paymentMethod);
    const credited = others.find((method) => method instanceof TWallet);
    const total = `Total Amount: ${escapeMarkup(displayPrice)}`;
    if (first instanceof TWallet) {
      const balance = `Remaining Balance: ${format(first.credit - price)}\n`;
      const isShort = creditFor(offer, first) < toCents(price);
      this.pricing.value = (isShort ? this.tellShortage(offer) : balance) + total;
    } else this.pricing.value = credited ? `Current Wallet Balance: ${format(credited.credit)}` : total;
  }

  private tellShortage({ currency }: TOffer): string {
    const { isPrimaryProfile, hasNoSharedCreditCards } = this;
    const foreign = "Your wallet can't pay in this currency. Please choose an alternate payment method.";
    const advice = [
      "You have insufficient funds to purchase this content.",
      "Please choose an alternate payment method or",
      ...(isPrimaryProfile ? [] : ["ask the account holder to"]),
      ...(hasNoSharedCreditCards ? ["either attach a credit card to their account, or to"] : []),
      "add additional funds to your wallet.",
    ];
    const said = Currencies.isForeign(currency) ? foreign : advice.join(" ");
    return `<font style='${SHORT_STYLE}'>${said}</font>\n\n`;
  }
}

function format(amount: number): string {
  return escapeMarkup(Currencies.formatPrice(amount));
}
