import { ButtonBehavior } from "zui/behavior/ButtonBehavior";
import type { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { DataForm } from "zui/input/DataForm";
import { DataInput } from "zui/input/DataInput";
import { FormLabelPosition } from "zui/input/FormLabelPosition";

/**
 * An input that is on or off. A hidden native input has the keyboard's focus and tells screen readers the state;
 * touches are left to the component.
 */
export abstract class ButtonInput extends observed(DataInput, {
  /** Shown beside the box. */
  label: "",
  labelPosition: FormLabelPosition.Right as FormLabelPosition,
  /** Inputs of one form with the same name belong together. */
  groupName: null as string | null,
  /** The value in the form's data that stands for this input. */
  groupValue: null as string | boolean | null,
  /** Whether the native input has the keyboard's focus. */
  inputElementFocused: false,
}) {
  override data!: boolean | null;
  protected readonly inputElement = document.createElement("input");
  private readonly listening = new AbortController();

  constructor(type: "checkbox" | "radio") {
    super();
    this.preset("data", false);
    this.invalidateProperty("data");
    const { inputElement } = this;
    inputElement.type = type;
    inputElement.className = `view-${type}`;
    this.element.append(inputElement);
    const { signal } = this.listening;
    inputElement.addEventListener("focus", () => (this.inputElementFocused = true), { signal });
    inputElement.addEventListener("blur", () => (this.inputElementFocused = false), { signal });
    inputElement.addEventListener("change", () => this.inputChanged(), { signal });
    inputElement.addEventListener("click", ignoreFinger, { signal });
    new ButtonBehavior(this);
  }

  override action(): void {
    this.data = !this.data;
  }

  /** The inputs of the form with the same group name, this one included. */
  getGroup(): ButtonInput[] {
    const form = this.groupName === null ? null : this.findForm();
    if (!form) return [this];
    return form
      .inputs()
      .filter((input) => input instanceof ButtonInput)
      .filter(({ groupName }) => groupName === this.groupName);
  }

  override clearFormData(): void {
    super.clearFormData();
    if (this.groupName === null) this.data = false;
    else this.getGroup()[0]!.data = true;
  }

  override focus(): void {
    super.focus();
    if (this.enabled && document.activeElement !== this.inputElement)
      this.inputElement.focus({ preventScroll: true });
  }

  override destroy(): void {
    this.listening.abort();
    super.destroy();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { inputElement } = this;
    if (changed.enabled) inputElement.disabled = !this.enabled;
    if (changed.data) inputElement.checked = this.data === true;
    if (changed.groupValue) inputElement.value = String(this.groupValue ?? "");
    if (changed.groupName) inputElement.name = this.groupName ?? "";
  }

  protected override get control(): HTMLElement {
    return this.inputElement;
  }

  protected override get spokenName(): string {
    return this.label;
  }

  /** Called when the user has switched the native input. */
  protected abstract inputChanged(): void;

  private findForm(): DataForm | null {
    let container: DataContainer | null = this.container;
    while (container && !(container instanceof DataForm)) container = container.container;
    return container;
  }
}

/** Ignores the click after a finger's tap, on which the component has acted already. */
function ignoreFinger(event: MouseEvent): void {
  if (event.detail > 0) event.preventDefault();
}
