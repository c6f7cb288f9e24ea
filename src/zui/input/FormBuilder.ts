import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";
import type { DataContainer } from "zui/core/DataContainer";
import { CheckBox } from "zui/input/CheckBox";
import type { DataForm } from "zui/input/DataForm";
import type { DataInput } from "zui/input/DataInput";
import { DataSelectInput } from "zui/input/DataSelectInput";
import { FormGroup } from "zui/input/FormGroup";
import { RadioButton } from "zui/input/RadioButton";
import { RangeInput } from "zui/input/RangeInput";
import { TextInput } from "zui/input/TextInput";
import { MatchValidator } from "zui/validator/MatchValidator";
import type { Validator } from "zui/validator/Validator";

/**
 * Describes a form, input by input; what qualifies an input follows it.
 *
 *     builder
 *       .build(form)
 *       .group("Sign in")
 *       .text("email", "Email").required()
 *       .password("password", "Password").required("Please enter your password")
 *       .endGroup();
 */
export class FormBuilder {
  protected form: DataForm | null = null;
  /** Where new inputs go: the form, or the group opened last. */
  protected container: DataContainer | null = null;
  /** The input added last. */
  protected input: DataInput | null = null;

  build(form: DataForm): this {
    this.form = form;
    return this.endGroup();
  }

  group(label: string | null = null): this {
    this.openGroup(label);
    return this;
  }

  /** A group whose inputs stand side by side. */
  hgroup(label: string | null = null): this {
    this.openGroup(label).layout.vertical = false;
    return this;
  }

  endGroup(): this {
    this.container = this.form;
    this.input = null;
    return this;
  }

  /** Adds any component; what follows still qualifies the input before it. */
  add(component: DataComponent): this {
    this.container!.addComponent(component);
    return this;
  }

  text(path: string, placeholder: string | null = null, maxLength = 0): this {
    return this.addInput(set(this.createTextInput(), { path, placeholder, maxLength }));
  }

  password(path: string, placeholder: string | null = null, maxLength = 0): this {
    const secureInput = true;
    return this.addInput(set(this.createTextInput(), { path, placeholder, maxLength, secureInput }));
  }

  select(path: string, options: readonly unknown[], placeholder = ""): this {
    const input = set(this.createSelectInput(), { path, options, placeholder });
    input.data = null; // shows the placeholder
    return this.addInput(input);
  }

  radio(path: string, label: string, value: string | boolean): this {
    const group = { groupName: path, groupValue: value };
    return this.addInput(set(this.createRadioButton(), { path, label, ...group }));
  }

  /** With a value the box is one of a group: all those with the same path. */
  checkbox(path: string, label: string, value: string | null = null): this {
    const group = value === null ? {} : { groupName: path, groupValue: value };
    return this.addInput(set(this.createCheckBox(), { path, label, ...group }));
  }

  range(path: string, minimum: number, maximum: number): this {
    return this.addInput(set(this.createRangeInput(), { path, minimum, maximum }));
  }

  required(message: string | null = null): this {
    const input = this.currentInput();
    input.required = true;
    if (message !== null) input.requiredMessage = message;
    return this;
  }

  requiredGroup(): this {
    if (this.container instanceof FormGroup) this.container.required = true;
    return this;
  }

  validate(validator: Validator): this {
    this.currentInput().addValidator(validator);
    return this;
  }

  /** Requires the same value as in the input at the path. */
  matches(path: string, message: string): this {
    return this.validate(new MatchValidator(this.form!, path, message));
  }

  size(width: number, height = 0): this {
    const input = this.currentInput();
    input.width = width;
    if (height > 0) input.height = height;
    return this;
  }

  validationLabel(label: string): this {
    this.currentInput().validationLabel = label;
    return this;
  }

  /** Says what the browser may fill in, by the page's own names. */
  autocomplete(kind: AutoFill): this {
    const input = this.currentInput();
    if (input instanceof TextInput) input.autocomplete = kind;
    return this;
  }

  /** Chooses the phone's keys for an input of digits. */
  keyboard(keyboard: TextInput["keyboard"]): this {
    const input = this.currentInput();
    if (input instanceof TextInput) input.keyboard = keyboard;
    return this;
  }

  protected createSelectInput(): DataSelectInput {
    return new DataSelectInput();
  }

  protected createGroup(): FormGroup {
    return new FormGroup();
  }

  protected createCheckBox(): CheckBox {
    return new CheckBox();
  }

  protected createRadioButton(): RadioButton {
    return new RadioButton();
  }

  protected createTextInput(): TextInput {
    return new TextInput();
  }

  protected createRangeInput(): RangeInput {
    return new RangeInput();
  }

  private openGroup(label: string | null): FormGroup {
    this.endGroup();
    const group = this.createGroup();
    group.label = label;
    this.add(group);
    this.container = group;
    return group;
  }

  private addInput(input: DataInput): this {
    this.input = input;
    return this.add(input);
  }

  private currentInput(): DataInput {
    if (!this.input) throw new Error("Error: no input");
    return this.input;
  }
}
