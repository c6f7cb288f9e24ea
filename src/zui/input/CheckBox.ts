import type { Skin } from "zui/core/Skin";
import { ButtonInput } from "zui/input/ButtonInput";

/** A box to tick. A group's value is that of its ticked boxes, with commas between them. */
export class CheckBox extends ButtonInput {
  constructor(skin: Skin | null = null) {
    super("checkbox");
    if (skin) this.skin = skin;
  }

  override getFormData(): unknown {
    if (this.groupName === null) return this.data;
    return this.getGroup()
      .filter(({ data }) => data)
      .map(({ groupValue }) => groupValue)
      .join(",");
  }

  /** Ticks the boxes that a group's value names; the others stay as they are. */
  override setFormData(value: unknown): void {
    if (typeof value !== "string") this.data = value as boolean | null;
    else if (this.groupName === null) this.data = false;
    else {
      const ticked = value.split(",");
      for (const box of this.getGroup()) if (ticked.includes(String(box.groupValue))) box.data = true;
    }
  }

  protected override inputChanged(): void {
    this.data = this.inputElement.checked;
  }
}
