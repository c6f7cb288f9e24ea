import type { Answer } from "app/mvc/Answer";
import type { AccountForm } from "store/account/edit/AccountForm";
import { AccountMediatorBase, type AccountView } from "store/account/edit/AccountMediatorBase";
import type { FormPanel } from "store/account/edit/FormPanel";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { History } from "store/api/app/history/History";
import { NavigationAction } from "store/api/app/NavigationAction";
import { StaticPaths } from "store/api/page/StaticPaths";
import { messagesOf, ValidationErrorParser } from "store/api/util/ValidationErrorParser";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** A screen on phones, an overlay on tablets. */
interface FormView<R extends object, F extends AccountForm<R>> extends AccountView {
  readonly form: F;
  readonly panel: FormPanel<R>;
  readonly data: unknown;
}

/** Enabled until the user leaves the form. */
interface Presence {
  readonly enabled: boolean;
}

/** Gives a form its record, sends what was filled in, and tells the form what has become of it. */
export abstract class FormMediatorBase<
  R extends object,
  F extends AccountForm<R> = AccountForm<R>,
> extends AccountMediatorBase<FormView<R, F>> {
  protected readonly askUser = need(AskUser);
  protected readonly history = need(History);
  protected readonly staticPaths = need(StaticPaths);
  private readonly authOutcome = need(AuthOutcome);

  override onRegister(): void {
    super.onRegister();
    const { form } = this.view;
    form.data = this.createRecord();
    form.clearErrors();
    form.enableForm(); // what was sent from here earlier, nobody listens for any more
    this.wire<AccountForm<R>>(form, { submitted: (record) => this.submit(record) });
  }

  /** Whom the page's address names. */
  protected get profileId(): string | null {
    return (this.view.data as { profileId?: string | null } | null)?.profileId ?? null;
  }

  protected abstract createRecord(): R;
  protected abstract submit(record: R): void;

  /** Has the form wait for the answer. A refusal is shown in it. */
  protected follow<T>(answer: Answer<T>, completed: (result: T) => void): Presence {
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

  /** The same where a word on it is all that follows, and then, as a rule, the page before. */
  protected followAndTell(answer: Answer<unknown>, text: string, then?: () => void): Presence {
    const user = this.follow(answer, () => this.succeed(text, then));
    this.tellWhoLeft(answer, user, "Success", text);
    return user;
  }

  /** Whoever has left the form by then reads that it has worked, too. */
  protected tellWhoLeft(answer: Answer<unknown>, user: Presence, heading: string, text: string): void {
    answer.completed.add(() => {
      if (!user.enabled) this.askUser.tell(heading, text);
    });
  }

  /**
   * For a form that says, at the path, what only its user knows. Where that is wrong it comes as the outcome of the try,
   * and leaves the request open for another one.
   */
  protected heedProof(answer: Answer<unknown>, user: Presence, path: string): void {
    const refused = this.authOutcome.failed.add((error) => {
      answer.cancel();
      const messages = messagesOf(error);
      if (user.enabled)
        this.view.form.showValidationError(messages?.map((said) => ({ ...said, path })) ?? null);
      else this.askUser.tell("Nothing has changed", ValidationErrorParser.parse(messages, null).join("\n"));
    });
    answer.finally(() => refused.remove());
  }

  /** Has the form wait for what was sent from here before the user left and came back. */
  protected waitForAll<T>(answers: ReadonlySet<Answer<T>>): void {
    const { form } = this.view;
    if (answers.size > 0) form.disable();
    for (const { settled } of answers) this.mediate(settled.add(() => form.enableForm()));
  }

  /** The same for a form of what is stored: it begins anew with what a change has made of that. */
  protected waitForChanges<T>(answers: ReadonlySet<Answer<T>>): void {
    const { form } = this.view;
    for (const { completed } of answers) this.mediate(completed.add(() => (form.data = this.createRecord())));
    this.waitForAll(answers);
  }

  /** The form has done its work: unless the user comes from the page, that takes the form's place. */
  protected leadTo(path: string): void {
    const { history } = this;
    if (!history.goToPath(path)) history.replace({}, undefined, path);
  }

  protected succeed(text: string, then = () => this.trigger(NavigationAction.Back)): void {
    this.askUser.tell("Success", text, then);
  }
}
