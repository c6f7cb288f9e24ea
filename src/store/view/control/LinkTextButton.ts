import { TEntity } from "app/model/TEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { TLink } from "store/api/item/TLink";
import { TAction } from "store/api/TAction";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";

const WIDEST = dp(400);

/** Words to tap, as wide as they are. What leads nowhere is a plain text. */
export class LinkTextButton extends TouchDataButton {
  constructor() {
    super();
    const { label } = this;
    this.height = dp(20);
    Texts.white(Texts.body(label)).selectable = true;
    label.changed.add(({ width }: Changed<typeof label>) => {
      if (width) this.fitLabel();
    });
  }

  /** Without a text the button doesn't show. */
  updateLabel(text: string | null, color = this.label.color): void {
    const { label } = this;
    label.color = color;
    label.element.classList.remove("truncate");
    label.autoSize = true;
    label.value = text;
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
    const { label } = this;
    if (label.autoSize && label.width > WIDEST) {
      label.truncate(label.value);
      label.width = WIDEST;
    }
    this.width = label.width;
  }
}
