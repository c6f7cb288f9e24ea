import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

/** Base of the buttons for what one can do with an item. */
export abstract class OfferButtonBase extends TouchDataButton {
  constructor() {
    super();
    this.width = dp(140);
    this.height = dp(36);
    // The label takes no touches, so that views around the button see the button itself touched.
    const look = { size: dp(14), bold: true, centerX: 0.5, centerY: 0.5, enabled: false };
    set(Texts.white(Texts.content(this.label)), look);
  }

  /** The colour of the button's ground; null for none. */
  protected abstract get color(): number | null;

  protected override drawDefault(): void {
    this.fillWith(1);
  }

  protected override drawPressed(): void {
    this.fillWith(0.8);
  }

  protected override drawDisabled(): void {
    this.fillWith(0.5);
  }

  private fillWith(alpha: number): void {
    this.fill = this.color === null ? null : new Color(this.color, alpha);
  }
}
