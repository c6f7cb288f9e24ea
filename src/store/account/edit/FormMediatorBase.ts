import type { Answer } from "app/mvc/Answer";
import type { AccountForm } from "store/account/edit/AccountForm";
import { AccountMediatorBase, type AccountView } from "store/account/edit/AccountMediatorBase";
import type { FormPanel } from "store/account/edit/FormPanel";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { NavigationAction } from "store/api/app/NavigationAction";
import { messagesOf } from "store/api/util/ValidationErrorParser";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** A screen on phones, an overlay on tablets. */
interface FormView<R extends object, F extends AccountForm<R>> extends AccountView {
  readonly form: F;
  readonly panel: FormPanel<R>;
  /** What the page's address says. */
  readonly data: unknown;
}

/** Gives a form its record, sends what was filled in, and tells the form what has become of it. */
export abstract class FormMediatorBase<
  R extends object,
  F extends AccountForm<R> = AccountForm<R>,
> extends AccountMediatorBase<FormView<R, F>> {
  protected readonly askUser = need(AskUser);
  private readonly authOutcome = need(AuthOutcome);

  override onRegister(): void {
    super.onRegister();
    const { form } = this.view;
    form.data = this.createRecord();
    form.clearErrors();
    form.enableForm(); // what was sent from here earlier, nobody listens for any more
    form.submitted = (record) => this.submit(record);
  }

  override onRemove(): void {
    this.view.form.submitted = null;
    super.onRemove();
  }

  protected abstract createRecord(): R;
  protected abstract submit(record: R): void;

  /** Has the form wait for the answer. A refusal is shown in it. Answers with what listens until the user leaves. */
  protected follow<T>(answer: Answer<T>, completed: (result: T) => void): { readonly enabled: boolean } {
    const { form } = this.view;
    const slot = answer.completed.add((result) => {
      form.success();
      completed(result);
    });
    this.mediate(slot);
    this.mediate(answer.failed.add((error) => form.showValidationError(messagesOf(error))));
    this.mediate(answer.cancelled.add(() => form.enableForm()));
    return slot;
  }

  /**
   * The same for a form that says, at the path, what only its user knows. Where that is wrong it comes as the outcome
   * of the try, and leaves the request open for another one.
   */
  protected followProof<T>(
    answer: Answer<T>,
    path: string,
    completed: (result: T) => void,
  ): { readonly enabled: boolean } {
    const refused = this.authOutcome.failed.add((error) => {
      answer.cancel();
      this.view.form.showValidationError(messagesOf(error)?.map((said) => ({ ...said, path })) ?? null);
    });
    this.mediate(refused);
    answer.finally(() => refused.remove());
    return this.follow(answer, completed);
  }

  /** Whoever has left the form by then reads that it has worked, too. */
  protected tellWhoLeft(answer: Answer<unknown>, form: { readonly enabled: boolean }, text: string): void {
    answer.completed.add(() => {
      if (!form.enabled) this.askUser.tell("Success", text);
    });
  }

  /** Has the form wait for what was sent from here before the user left and came back. */
  protected waitForAll<T>(answers: ReadonlySet<Answer<T>>): void {
    const { form } = this.view;
    if (answers.size > 0) form.disable();
    for (const { settled } of answers) this.mediate(settled.add(() => form.enableForm()));
  }

  /** The word on it, and then the page before. */
  protected succeed(text: string): void {
    this.askUser.tell("Success", text, () => this.trigger(NavigationAction.Back));
  }
}
