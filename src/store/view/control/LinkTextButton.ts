import { TEntity } from "app/model/TEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { TLink } from "store/api/item/TLink";
import { TAction } from "store/api/TAction";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";

const HEIGHT = dp(20);

/** A text to tap, as wide as its words. Without a link or action it is a plain text. */
export class LinkTextButton extends TouchDataButton {
  /** The greatest width. A longer text goes on in up to `maxLines` lines, and then ends with an ellipsis. */
  widest = dp(400);
  maxLines = 1;

  constructor() {
    super();
    const { label } = this;
    this.height = HEIGHT;
    Texts.white(Texts.body(label)).selectable = true;
    label.whenChanged(["width", "height"], () => this.fitLabel());
  }

  /** Without a text the button doesn't show. */
  updateLabel(text: string | null, color = this.label.color): void {
    const { label } = this;
    const isSame = label.value === text;
    label.color = color;
    label.element.classList.remove("truncate");
    label.autoSize = true;
    label.wrap = label.multiline = false;
    label.value = text;
    if (isSame) this.fitLabel(); // `widest` may have changed, though the text hasn't
    this.visible = !!text;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data && this.data === null) this.updateLabel("");
  }

  protected override updateData(value: unknown): void {
    super.updateData(value);
    if (value instanceof TEntity) this.updateLabel(value.title);
    this.enabled = value instanceof TLink ? !!value.path : value instanceof TAction;
  }

  private fitLabel(): void {
    const { label, widest, maxLines } = this;
    if (label.autoSize && label.lastWidth > widest) {
      label.truncate(label.value, maxLines);
      label.width = widest;
    }
    this.width = label.lastWidth;
    this.height = Math.max(HEIGHT, label.lastHeight);
  }
}
