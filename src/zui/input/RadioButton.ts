import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { ButtonInput } from "zui/input/ButtonInput";
import type { ValidationResult } from "zui/validator/Validator";

/** A button of a group in which one at most is on. The group has that button's value, and is checked as a whole. */
export class RadioButton extends ButtonInput {
  constructor(skin: Skin | null = null) {
    super("radio");
    if (skin) this.skin = skin;
  }

  /** Switches the group's other buttons off, and takes their marks away. */
  static selectGroupButton(button: ButtonInput): void {
    for (const other of button.getGroup()) if (other !== button) set(other, { data: false, invalid: false });
  }

  /** Switches the button on. Another press switches it off only if it has no group. */
  override action(): void {
    const { chosen } = this;
    if (chosen) this.updateGroupValidity(this.getGroup(), false);
    if (chosen !== this) super.action();
  }

  /**
   * Each button tells its own error; the group is right when none has one. Where a form's group requires all of its
   * inputs, only the first button tells that the choice is missing.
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
    const { chosen } = this;
    return chosen ? chosen.groupValue : this.data;
  }

  override setFormData(value: unknown): void {
    const named =
      this.groupName === null ? undefined : this.getGroup().find(({ groupValue }) => groupValue === value);
    if (named) {
      named.data = true;
      RadioButton.selectGroupButton(named); // at once: else a button chosen earlier in this frame would win
    } else this.data = value as boolean | null;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data && this.data) RadioButton.selectGroupButton(this);
  }

  protected override inputChanged(): void {
    if (this.inputElement.checked) this.data = true;
  }

  /** The button of the group that is on. */
  private get chosen(): ButtonInput | undefined {
    return this.groupName === null ? undefined : this.getGroup().find(({ data }) => data);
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
