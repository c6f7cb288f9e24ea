import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TOffer } from "store/api/item/offer/TOffer";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";

const resting = new Color(0x003d58);
const pressed = new Color(0x003d58, 0.8);

/** Buys an item beside which it stands. */
export class OfferMiniButton extends TouchDataButton {
  declare data: TOffer | null;

  constructor() {
    super();
    this.width = dp(96);
    this.height = dp(32);
    // A finger on the label is one on the button: the row asks for that.
    const look = { bold: true, centerX: 0.5, centerY: 0.5, enabled: false };
    set(Texts.white(Texts.body(this.label)), look);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data && this.data)
      this.label.value = `${LocaleStrings.get("offer-button-buy")} ${this.data.displayPrice}`;
  }

  protected override drawDefault(): void {
    this.fill = resting;
  }

  protected override drawPressed(): void {
    this.fill = pressed;
  }
}
