import type { Alert } from "app/alert/Alert";
import { kept, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { ValidationErrorParser, type FieldMessage } from "store/api/util/ValidationErrorParser";
import { FormAlertViewFeedback } from "store/account/common/FormAlertViewFeedback";
import { FormTheme } from "store/view/input/FormTheme";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { AlertViewBaseTouch } from "vantori/view/alert/AlertViewBaseTouch";
import { set } from "zcore/set";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { Node } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { DataForm } from "zui/input/DataForm";
import { ThemeFormBuilder } from "zui/input/ThemeFormBuilder";
import { Lib } from "zui/Lib";

const WIDTH = dp(315);
/** More failures than these are said in one sentence. */
const MOST_MESSAGES = 4;

type Values = Record<string, unknown>;

interface FormState {
  /** What stands in the inputs. */
  values: Values;
}

/**
 * A small form above the screen. What is valid goes to `submitted`, and the form waits, whatever is pressed, until it
 * hears what has become of it: `showValidationError`, `success` or `enableForm`.
 *
 * Subclasses describe their inputs with `builder`, and then add the button that sends them.
 */
export class FormAlertViewBase extends AlertViewBaseTouch {
  submitted: ((values: Values) => void) | null = null;

  protected readonly form = new DataForm();
  protected readonly builder: ThemeFormBuilder;
  protected readonly feedback = new FormAlertViewFeedback();
  private readonly spinner = new AssetDisplay("spinner-classic-black.png", "spin");
  private isPending = false;

  constructor() {
    super(WIDTH, 0);
    const { form, spinner, body } = this;
    set(form.layout, { padding: 0, spacing: dp(10) });
    body.addComponent(form, { left: 0, right: 0 });
    this.addChild(spinner, { right: dp(15), bottom: dp(15), visible: false });
    // The card is light.
    const theme = set(new FormTheme(), { labelColor: 0x333333 });
    this.builder = new ThemeFormBuilder(theme).build(form);
    // Here Enter sends from every input, where a page's form leads from one to the next.
    form.element.addEventListener("keydown", this.keyPressed, true);
  }

  showValidationError(entries: readonly FieldMessage[] | null): void {
    this.feedback.errorText = ValidationErrorParser.parse(entries, this.form).join("\n");
    this.enableForm();
  }

  success(text: string): void {
    this.feedback.successText = text;
    this.form.data = {};
    this.enableForm();
  }

  enableForm(): void {
    this.setPending(false);
  }

  override reset(): void {
    super.reset();
    this.form.clearData();
    this.form.data = {};
    this.clearErrors();
    this.enableForm();
  }

  override saveState(state: ViewState): void {
    super.saveState(state);
    const values = this.form.inputs().map((input) => [input.path, input.getFormData()] as const);
    kept<FormState>(state).values = Object.fromEntries(values) as Values;
  }

  override restoreState(state: ViewState): void {
    super.restoreState(state);
    const { values } = kept<FormState>(state);
    if (values) this.form.data = values;
  }

  /** Whoever has tapped twice on what asks for this has read nothing yet. */
  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    Lib.display.displaced();
  }

  /** The last of the form, and the button that sends it. */
  protected addSubmitButton(title: string): VantoriActionButton {
    this.form.addComponent(this.feedback, { left: 0, right: 0 });
    for (const input of this.form.inputs()) input.width = this.body.width;
    this.form.data = {};
    const button = this.body.addComponent(new VantoriActionButton(), { left: 0, right: 0, data: title });
    button.dispatcher.add(() => {
      this.onSubmit();
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
    return button;
  }

  protected addCancelLink(): void {
    const cancel = this.body.addComponent(new TouchDataButton(), { left: 0, right: 0, height: dp(20) });
    cancel.ariaLabel = "Cancel";
    set(Texts.b1(cancel.label), {
      left: 0,
      right: 0,
      autoSize: false,
      align: "center",
      color: BRAND,
      value: "Cancel",
    });
    cancel.dispatcher.add(() => {
      this.close();
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  private onSubmit(): void {
    if (this.isPending) return;
    Node.validator.validate(); // what was typed just now counts, too
    const failures = this.form.validateData();
    if (failures.length > 0) {
      const messages = failures.map(({ message }) => message).filter((message) => message);
      this.feedback.errorText =
        failures.length > MOST_MESSAGES ? "Please fill in the highlighted fields" : messages.join("\n");
      return;
    }
    this.clearErrors();
    this.setPending(true);
    this.submitted?.({ ...this.form.data });
  }

  private clearErrors(): void {
    for (const input of this.form.inputs()) set(input, { invalid: false, errorMessage: "" });
    this.feedback.errorText = "";
  }

  private setPending(pending: boolean): void {
    this.isPending = pending;
    for (const input of this.form.inputs()) input.enabled = !pending;
    this.spinner.visible = pending;
  }

  private readonly keyPressed = (event: KeyboardEvent) => {
    if (event.key !== "Enter" || event.repeat || !(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    event.stopPropagation();
    this.onSubmit();
  };
}
