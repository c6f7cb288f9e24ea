import { dp } from "app/style/Styles";
import type { CreditCardType } from "store/api/commerce/TCreditCard";
import { cardLogo } from "store/purchase/form/cardLogo";
import { set } from "zcore/set";
import { RadioButton } from "zui/input/RadioButton";
import { RadioButtonSkin } from "zui/input/RadioButtonSkin";
import type { ButtonInput } from "zui/input/ButtonInput";
import type { Changed } from "zui/core/Node";
import type { Theme } from "zui/input/Theme";
import { Lib } from "zui/Lib";

const GAP = 10;

/** One of several cards, with its logo before its name. */
export class RadioAssetButton extends RadioButton {
  constructor(theme: Theme, type: CreditCardType) {
    super(new RadioAssetButtonSkin(theme, type));
  }
}

class RadioAssetButtonSkin extends RadioButtonSkin {
  private readonly asset;

  constructor(theme: Theme, type: CreditCardType) {
    super(theme);
    this.asset = cardLogo(type);
    set(this.asset, { x: this.display.width + GAP, centerY: 0.5 });
    this.addChild(this.asset);
    this.display.centerY = 0.5;
    this.widestLabel = () => Lib.display.width - dp(130); // a phone's names take two lines
  }

  protected override update(changed: Changed<ButtonInput>): void {
    super.update(changed);
    const { label, asset } = this;
    if (!changed.label) return;
    label.x = asset.x + asset.width + GAP;
    this.target!.width = label.x + label.width + GAP;
  }
}
