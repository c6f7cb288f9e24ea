import { Alert, type AlertAction, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { History } from "store/api/app/history/History";
import { need } from "zinject/need";

const OK: AlertAction = { title: "OK", type: AlertActionType.OK };
const CANCEL: AlertAction = { title: "Cancel", type: AlertActionType.Close };

/** Shows a question or a message, and goes on once it is closed, unless the page has changed meanwhile. */
export class AskUser {
  /** Milliseconds in which a grave question takes no answer, so that a double tap doesn't confirm it. */
  static readonly READING = 500;

  private readonly raiseAlert = need(RaiseAlert);
  private readonly history = need(History);

  /** Asks with "OK" and "Cancel". The alert's template fills in what the question leaves out. */
  confirm(
    question: AlertFields,
    confirmed: () => void,
    cancelled?: () => void,
    isReady?: () => boolean,
  ): void {
    const answered = ({ type }: AlertAction) => (type === OK.type ? confirmed() : cancelled?.());
    this.choose(question, answered, { isReady });
  }

  /** Asks before something is charged or deleted. */
  confirmGrave(question: AlertFields, confirmed: () => void, cancelled?: () => void): void {
    const raised = performance.now();
    this.confirm(question, confirmed, cancelled, () => performance.now() - raised >= AskUser.READING);
  }

  /** Shows a message, and goes on whichever way it is closed. */
  tell(title: string, body: string, then: () => void = () => undefined): void {
    this.choose({ title, body, type: AlertType.Info, actions: [OK] }, then, { back: OK });
  }

  /** Offers several buttons, and passes on the one that was pressed; Back counts as `back`. */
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
    // Waits until the code that closes the alert has finished, since it may be changing the page.
    alert.state.destroy = () =>
      queueMicrotask(() => {
        if (this.history.entry === entry) then();
      });
    this.raiseAlert.dispatch(alert);
  }
}
