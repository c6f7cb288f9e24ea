import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TOffer } from "store/api/item/offer/TOffer";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { Texts } from "vantori/style/Texts";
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
    Object.assign(Texts.white(Texts.body(this.label)), { bold: true, centerX: 0.5, centerY: 0.5 });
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
