import { paper, looks, text } from "toolkit/look";
import { BRAND } from "store/style/Colors";
import { DataButton } from "zui/control/DataButton";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";

const colors = {
  strong: { label: paper, fill: new Color(BRAND), pressed: new Color(Color.darken(BRAND, 0.12)) },
  plain: { label: Color.darken(BRAND, 0.06), fill: new Color(BRAND, 0.08), pressed: new Color(BRAND, 0.16) },
};

/** A button as wide as its words. */
export class PageButton extends DataButton {
  private readonly label = text("", looks.label, { centerX: 0.5, centerY: 0.5 });

  constructor(
    words: string,
    action: () => void,
    private readonly kind: keyof typeof colors = "plain",
  ) {
    super();
    // A finger that scrolls leaves the keyboard where it is.
    this.focusOnPress = false;
    this.focusOnRelease = true;
    this.height = 44;
    this.radius = 6;
    this.addChild(this.label);
    this.words = words;
    this.actioned.add(action);
  }

  set words(words: string) {
    this.label.value = words;
    this.width = this.label.width + 36;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.pressed && !changed.enabled) return;
    const { label, fill, pressed } = colors[this.kind];
    this.label.color = label;
    this.fill = this.pressed ? pressed : fill;
    this.alpha = this.enabled ? 1 : 0.4;
  }
}
