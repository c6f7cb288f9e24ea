import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { ButtonInput } from "zui/input/ButtonInput";
import type { ValidationResult } from "zui/validator/Validator";

/** One of a group of which one at most is on; its value is the group's. They are checked together. */
export class RadioButton extends ButtonInput {
  constructor(skin: Skin | null = null) {
    super("radio");
    if (skin) this.skin = skin;
  }

  /** Switches the others of the group off. With this choice they are right, too. */
  static selectGroupButton(button: ButtonInput): void {
    for (const other of button.getGroup()) if (other !== button) set(other, { data: false, invalid: false });
  }

  /** One that is on stays on, unless it stands alone. */
  override action(): void {
    const group = this.getGroup();
    const on = this.groupName === null ? undefined : group.find(({ data }) => data);
    if (on) this.updateGroupValidity(group, false);
    if (on !== this) super.action();
  }

  /**
   * Each answers for what it asks for itself; the group is right when all of them say so. Where the form's group asks
   * for all of its inputs, one choice is missing, and the first answers for it.
   */
  override validateData(): ValidationResult {
    const group = this.getGroup();
    let radios = group.filter((button) => button instanceof RadioButton);
    if (this.isInRequiredGroup) radios = radios.slice(0, 1);
    const error = radios.map((radio) => radio.checkGroup(group)).find(({ isError }) => isError);
    for (const button of group) button.errorMessage = error?.message ?? "";
    this.updateGroupValidity(group, error !== undefined);
    return radios.includes(this) ? this.checkGroup(group) : { isError: false, message: "" };
  }

  override getFormData(): unknown {
    const on = this.groupName === null ? undefined : this.getGroup().find(({ data }) => data);
    return on ? on.groupValue : this.data;
  }

  override setFormData(value: unknown): void {
    const named =
      this.groupName === null ? undefined : this.getGroup().find(({ groupValue }) => groupValue === value);
    if (named) {
      named.data = true;
      RadioButton.selectGroupButton(named); // at once: one that was chosen earlier in this frame would win
    } else this.data = value as boolean | null;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data && this.data) RadioButton.selectGroupButton(this);
  }

  protected override inputChanged(): void {
    if (this.inputElement.checked) this.data = true;
  }

  private checkGroup(group: readonly ButtonInput[]): ValidationResult {
    if (this.required && !group.some(({ data }) => data))
      return { isError: true, message: this.requiredMessage };
    for (const validator of this.validators)
      for (const { data } of group) {
        const result = validator.validate(data);
        if (result.isError) return result;
      }
    return { isError: false, message: "" };
  }

  private updateGroupValidity(group: readonly ButtonInput[], invalid: boolean): void {
    for (const button of group) button.invalid = invalid;
  }
}
