import { dp } from "app/style/Styles";
import type { FieldMessage } from "store/api/util/ValidationErrorParser";
import { FormErrorView } from "store/view/input/FormErrorView";
import { StorefrontForm } from "store/view/input/StorefrontForm";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import type { DataInput } from "zui/input/DataInput";
import { DataSelectInput } from "zui/input/DataSelectInput";
import { TextInput } from "zui/input/TextInput";

/** Beside the inputs, and whatever stands in a line with them. */
export const MARGIN = dp(forBuild({ phone: 24, tablet: 118 }));
const WIDEST = dp(forBuild({ phone: 400, tablet: 385 }));

/** What the form's frame shows around the inputs. */
export interface FormFrame {
  heading?: string;
  /** Beside the heading. */
  note?: string;
  submit?: string;
  /** Whether "Cancel" stands beside the button, and leads back: as a rule it does. */
  cancel?: boolean;
}

/**
 * A form of the account's pages, described once for phone and tablet. `data` is the record that it fills in.
 *
 * What is valid goes to `submitted`. Then the form waits, whatever is pressed, until it hears what has become of it:
 * `success`, `showValidationError`, or `enableForm` where the request was cancelled. All that was typed stays meanwhile.
 */
export class AccountForm<R extends object = object> extends StorefrontForm<R> {
  submitted: ((record: R) => void) | null = null;
  private sendable = true;

  /** @param errors stands below the inputs. Forms that take turns in one place share it. */
  constructor(
    readonly frame: FormFrame = {},
    readonly errors = new FormErrorView(MARGIN),
  ) {
    super();
    this.left = this.right = 0;
    set(this.layout, { paddingLeft: MARGIN, paddingRight: MARGIN, paddingBottom: dp(10) });
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    const { paddingLeft, paddingRight } = this.layout;
    const width = Math.min(WIDEST, this.width - paddingLeft - paddingRight);
    for (const input of this.inputs()) if (isWide(input)) input.width = width;
  }

  /** For subclasses: others than the primary profile may change less. */
  setActiveProfile(_isPrimary: boolean): void {}

  /** Whether what is typed can go anywhere. */
  get canSubmit(): boolean {
    return this.sendable;
  }

  set canSubmit(canSubmit: boolean) {
    this.sendable = canSubmit;
    this.invalidateProperty("enabled"); // for the button
  }

  override submit(): boolean {
    if (!this.enabled || !this.canSubmit) return false;
    this.errors.data = null;
    const isValid = super.submit();
    if (isValid) this.submitted?.(this.data!);
    else this.say((this.preSubmissionValidationErrors ?? []).map(({ message }) => message));
    return isValid;
  }

  success(): void {
    this.clearErrors();
    this.enable();
  }

  /** What the service refuses; null where it gave no reason. */
  showValidationError(entries: readonly FieldMessage[] | null): void {
    this.say(this.setValidationErrors(entries));
  }

  enableForm(): void {
    this.enable();
  }

  override clearErrors(): void {
    super.clearErrors();
    this.errors.data = null;
  }

  protected override lastFieldEntered(): void {
    this.submit();
  }

  private say(messages: readonly string[]): void {
    this.errors.groupErrorMessages();
    this.errors.data = messages.map((message) => ({ isError: true, message }));
  }
}

/** Lines of text take the form's width, but for those that share theirs, as the parts of a date do. */
function isWide(input: DataInput): boolean {
  const isLine = input instanceof TextInput || input instanceof DataSelectInput;
  return isLine && (input.container?.layout.vertical ?? true);
}
