import { dp } from "app/style/Styles";
import { CreditCards } from "store/api/commerce/CreditCards";
import { CreditCardType } from "store/api/commerce/TCreditCard";
import { cardLogo, cardLogoPart } from "store/purchase/form/cardLogo";
import { FloatingHintBehavior } from "store/view/behavior/FloatingHintBehavior";
import { FloatingHintTextInput } from "store/view/input/FloatingHintTextInput";
import { VantoriTextInputSkin } from "store/view/input/StorefrontFormBuilder";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import type { TextInput } from "zui/input/TextInput";
import type { Theme } from "zui/input/Theme";

const MARGIN = 10;
/** The space between text and logo: "Credit Card Number" just fits on a phone 360 wide. */
const GAP = 4;
/** The width of sixteen digits in groups. */
const WIDEST_TEXT = dp(170);

/** Takes a card's number, and shows the logo of its type if the number leaves room for it. */
export class CreditCardTextInput extends FloatingHintTextInput {
  constructor(theme: Theme) {
    super(new CreditCardTextInputSkin(theme));
  }

  /** On the smallest phones the hint may end in an ellipsis. */
  protected override createHintBehavior(): void {
    new FloatingHintBehavior(this.inputText).hint.truncate("");
  }
}

class CreditCardTextInputSkin extends VantoriTextInputSkin {
  private readonly logo = cardLogo(CreditCardType.Other);

  constructor(theme: Theme) {
    super(theme);
    const { logo } = this;
    set(logo, { right: MARGIN, centerY: 0.5 });
    this.addChild(logo);
    Object.assign(this.properties.inputText as object, { left: MARGIN });
  }

  protected override update(changed: Changed<TextInput>): void {
    super.update(changed);
    const { data, inputText, width } = this.target!;
    const { logo } = this;
    if (changed.data) logo.setPart(cardLogoPart(CreditCards.detectType(data ?? "")));
    if (!changed.width) return;
    const besideLogo = MARGIN + GAP + logo.width;
    logo.visible = width - MARGIN - besideLogo >= WIDEST_TEXT;
    inputText.right = logo.visible ? besideLogo : MARGIN;
  }
}
