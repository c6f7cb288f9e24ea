import { dp } from "app/style/Styles";
import type { CreditCardType } from "store/api/commerce/TCreditCard";
import { cardLogo } from "store/purchase/form/cardLogo";
import { set } from "zcore/set";
import { RadioButton } from "zui/input/RadioButton";
import { RadioButtonSkin } from "zui/input/RadioButtonSkin";
import type { Theme } from "zui/input/Theme";
import { Lib } from "zui/Lib";

const GAP = 10;

/** Chooses one of several cards, with the card's logo before its name. */
export class RadioAssetButton extends RadioButton {
  constructor(theme: Theme, type: CreditCardType) {
    super(new RadioAssetButtonSkin(theme, type));
  }
}

class RadioAssetButtonSkin extends RadioButtonSkin {
  constructor(theme: Theme, type: CreditCardType) {
    super(theme);
    const logo = set(cardLogo(type), { x: this.display.width + GAP, centerY: 0.5 });
    this.addChild(logo);
    this.labelGap = GAP + logo.width + GAP;
    this.display.centerY = 0.5;
    this.widestLabel = () => Lib.display.width - dp(130); // a phone's names take two lines
  }
}
