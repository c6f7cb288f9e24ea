import { Alert, type AlertAction, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { History } from "store/api/app/history/History";
import { need } from "zinject/need";

const OK: AlertAction = { title: "OK", type: AlertActionType.OK };
const CANCEL: AlertAction = { title: "Cancel", type: AlertActionType.Close };

/** Asks the user, or says what a step follows on. Where another page comes in between, nothing follows. */
export class AskUser {
  /** So long a question of weight takes no answer: the second of two quick taps wasn't meant for it. */
  static readonly READING = 500;

  private readonly raiseAlert = need(RaiseAlert);
  private readonly history = need(History);

  /** "OK" or "Cancel", under what the template says where the question leaves it open. */
  confirm(
    question: AlertFields,
    confirmed: () => void,
    cancelled?: () => void,
    isReady?: () => boolean,
  ): void {
    const answered = ({ type }: AlertAction) => (type === OK.type ? confirmed() : cancelled?.());
    this.choose(question, answered, { isReady });
  }

  /** The same, before something is charged or deleted. */
  confirmGrave(question: AlertFields, confirmed: () => void, cancelled?: () => void): void {
    const raised = performance.now();
    this.confirm(question, confirmed, cancelled, () => performance.now() - raised >= AskUser.READING);
  }

  /** Only informs: whichever way it is closed, it goes on. */
  tell(title: string, body: string, then: () => void = () => undefined): void {
    this.choose({ title, body, type: AlertType.Info, actions: [OK] }, then, { back: OK });
  }

  /** Answers with the button that was pressed; Back counts as `back`. */
  choose(
    question: AlertFields,
    chosen: (action: AlertAction) => void,
    { back = CANCEL, isReady }: { back?: AlertAction; isReady?: (() => boolean) | undefined } = {},
  ): void {
    let answer = back;
    const actioned = (shown: Alert, action: AlertAction) => {
      if (isReady?.() === false) return;
      answer = action;
      shown.close?.();
    };
    this.raise(new Alert(Alert.CONFIRMATION, { ...question, actioned }), () => chosen(answer));
  }

  /** Goes on once the alert has gone. */
  raise(alert: Alert, then: () => void): void {
    const { entry } = this.history;
    // Once whoever closes it has finished: that may be a page change.
    alert.state.destroy = () =>
      queueMicrotask(() => {
        if (this.history.entry === entry) then();
      });
    this.raiseAlert.dispatch(alert);
  }
}
