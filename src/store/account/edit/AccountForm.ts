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

/** The space beside the inputs, and beside all that is aligned with them. */
export const MARGIN = dp(forBuild({ phone: 24, tablet: 118 }));
const WIDEST = dp(forBuild({ phone: 400, tablet: 385 }));

/** What the form's frame shows around the inputs. */
export interface FormFrame {
  heading?: string;
  /** A small text at the heading; by default it explains the asterisks. */
  note?: string;
  submit?: string;
  /** Whether the form has a "Cancel" button, which leads back; true by default. */
  cancel?: boolean;
}

/**
 * A form of the account's pages, described once for phone and tablet. `data` is the record that it fills in.
 *
 * Valid input goes to `submitted`. Then the form stays disabled, with all that was typed, until `success`,
 * `showValidationError` or, for a cancelled request, `enableForm` is called.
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

  /** For subclasses in which other profiles may change less than the primary one. */
  setActiveProfile(_isPrimary: boolean): void {}

  /** False while the request lacks something besides the input, such as the wallet for a voucher. */
  get canSubmit(): boolean {
    return this.sendable;
  }

  set canSubmit(canSubmit: boolean) {
    this.sendable = canSubmit;
    this.invalidateProperty("enabled"); // updates the submit button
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

  /** Shows why the service has refused the input; null if it gave no reason. */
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

/** Whether the input takes the form's width: texts and selects do, unless they share a line as a date's parts do. */
function isWide(input: DataInput): boolean {
  const isLine = input instanceof TextInput || input instanceof DataSelectInput;
  return isLine && (input.container?.layout.vertical ?? true);
}
