import { dp } from "app/style/Styles";
import type { TOffer } from "store/api/item/offer/TOffer";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { OfferButtonBase } from "store/detail/v2/view/OfferButtonBase";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";

/** Buys an item beside which it stands. */
export class OfferMiniButton extends OfferButtonBase {
  declare data: TOffer | null;
  protected readonly color = 0x003d58;

  constructor() {
    super();
    this.width = dp(96);
    this.height = dp(32);
    Texts.body(this.label);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data && this.data)
      this.label.value = `${LocaleStrings.get("offer-button-buy")} ${this.data.displayPrice}`;
  }
}
