import { hook, observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { DataInput } from "zui/input/DataInput";
import { labelOf, type SelectDisplay } from "zui/input/SelectDisplay";

/** One of several options. Its skin holds the native list. */
export class DataSelectInput extends observed(DataInput, {
  options: null as readonly unknown[] | null,
  optionsVisible: false,
  placeholder: "",
  /** The text shown for the value; set with it. */
  dataLabel: "",
}) {
  static {
    hook(this, "data", {
      before(input, value) {
        input.dataLabel = input.getDataLabel(value);
      },
    });
  }

  /** The native list, set by the skin. */
  list: SelectDisplay | null = null;

  constructor(skin: Skin | null = null) {
    super();
    if (skin) this.skin = skin;
  }

  getDataLabel(value: unknown): string {
    return value == null ? this.placeholder : labelOf(value);
  }

  override clearFormData(): void {
    super.clearFormData();
    this.data = null;
  }

  protected override get control(): HTMLElement {
    return this.list?.element ?? this.element;
  }

  protected override get spokenName(): string | null {
    return super.spokenName ?? this.placeholder;
  }
}
