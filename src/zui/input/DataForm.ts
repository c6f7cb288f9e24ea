import { ComponentEvent } from "zui/core/ComponentEvent";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { DataInput } from "zui/input/DataInput";
import type { ValidationResult } from "zui/validator/Validator";

type Values = Record<string, unknown>;

/** Fills the inputs that lie in it, however deep, from one record, checks them together and writes them back. */
export class DataForm extends DataContainer {
  override data!: object | null;
  /** Whether every change of an input goes into the record at once. */
  bindData = false;

  constructor() {
    super();
    const { layout } = this;
    layout.paddingTop = layout.paddingBottom = 20;
    layout.paddingLeft = layout.paddingRight = 80;
    layout.spacing = 10;
    layout.enabled = true;
    this.resizeY = true;
    this.element.addEventListener("focusin", this);
    this.element.addEventListener("keydown", this);
    this.dispatcher.add(this.componentAdded, ComponentEvent.COMPONENT_ADDED);
    this.dispatcher.add(this.componentRemoved, ComponentEvent.COMPONENT_REMOVED);
  }

  inputs(): DataInput[] {
    return findInputs(this);
  }

  getInputWithPath(path: string): DataInput | null {
    return this.inputs().find((input) => input.path === path) ?? null;
  }

  getInputData(path: string): unknown {
    return this.getInputWithPath(path)?.getFormData() ?? null;
  }

  /** Writes every input's value into the record. */
  commitData(): void {
    for (const input of this.inputs())
      if (input.path !== null) this.setDataAtPath(input.path, input.getFormData());
  }

  /** Null where the path leads nowhere. */
  getDataAtPath(path: string): unknown {
    return read(this.data, path);
  }

  /** Does nothing where the path leads nowhere. */
  setDataAtPath(path: string, value: unknown): void {
    const steps = path.split(".");
    const last = steps.pop()!;
    const record = steps.length > 0 ? read(this.data, steps.join(".")) : this.data;
    if (isRecord(record)) record[last] = value;
  }

  /** Checks every input, and writes the record if all are valid. Returns the errors. */
  validateData(): ValidationResult[] {
    const errors = this.inputs()
      .map((input) => input.validateData())
      .filter(({ isError }) => isError);
    if (errors.length === 0) this.commitData();
    return errors;
  }

  clearData(): void {
    for (const input of this.inputs()) input.clearFormData();
  }

  /**
   * The keyboard's Enter leads from a line of text to the next text or select box; after the last one it sends
   * the form, or closes the keyboard.
   */
  handleEvent(event: FocusEvent | KeyboardEvent): void {
    if ("key" in event && event.key !== "Enter") return;
    const fields = [
      ...this.element.querySelectorAll<HTMLElement>(".view-text:enabled, .view-select:enabled"),
    ].filter((field) => field.offsetParent && getComputedStyle(field).visibility === "visible");
    const index = fields.indexOf(event.target as HTMLElement);
    const field = fields[index];
    const next = fields[index + 1];
    if (!(field instanceof HTMLInputElement)) return;
    if ("key" in event) this.leaveField(event, field, next);
    else field.enterKeyHint = next ? "next" : field.form ? "go" : "done";
  }

  private leaveField(event: KeyboardEvent, field: HTMLInputElement, next?: HTMLElement): void {
    if (next || event.repeat) event.preventDefault();
    if (event.repeat) return; // a held key must not run through the form, and send it
    if (next) next.focus();
    else this.lastFieldEntered(field);
  }

  /** Enter was pressed in the last of the fields. */
  protected lastFieldEntered(field: HTMLInputElement): void {
    if (!field.form) field.blur();
  }

  protected override updateData(data: object): void {
    for (const input of this.inputs()) if (input.path !== null) input.setFormData(read(data, input.path));
  }

  private readonly componentAdded = (_event: ComponentEvent, component: DataComponent) => {
    if (component instanceof DataInput) component.changed.add(this.inputChange);
  };

  private readonly componentRemoved = (_event: ComponentEvent, component: DataComponent) => {
    if (component instanceof DataInput) component.changed.remove(this.inputChange);
  };

  private readonly inputChange = (changed: Changed<DataInput>) => {
    if (!changed.data) return;
    if (this.bindData) this.commitData();
    for (const input of this.inputs()) input.otherChanged();
  };
}

function findInputs(container: DataContainer): DataInput[] {
  const inputs: DataInput[] = [];
  for (const component of container.components)
    if (component instanceof DataInput) inputs.push(component);
    else if (component instanceof DataContainer) inputs.push(...findInputs(component));
  return inputs;
}

function read(data: unknown, path: string): unknown {
  return path.split(".").reduce((record, name) => (isRecord(record) ? record[name] : null), data) ?? null;
}

function isRecord(value: unknown): value is Values {
  return typeof value === "object" && value !== null;
}
