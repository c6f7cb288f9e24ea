import { Alert, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { choice } from "app/alert/choice";
import { AlertType } from "app/alert/AlertType";
import { StackModel } from "app/model/StackModel";

const { Info, Error } = AlertType;

/** The alerts that the app has before it reads its file of alerts. */
const builtIn = [
  new Alert(Alert.UNAVAILABLE, {
    title: "Feature Unavailable",
    body: "This feature is not yet available",
    type: Info,
  }),
  new Alert(Alert.UNKNOWN_ERROR, { title: "Unknown Error", body: "An unknown error occurred.", type: Error }),
  new Alert(Alert.PROCESSING_ERROR, {
    title: "Processing Error",
    body: "An error occurred while processing data.",
    type: Error,
  }),
  new Alert(Alert.CONFIRMATION, {
    title: "Confirmation Required",
    body: "Select OK to continue",
    type: Info,
    actions: choice(),
  }),
  new Alert(Alert.NO_CONNECTION, {
    title: "Error",
    body: "There is a problem connecting to Vantori. Please try again later.",
    type: Error,
  }),
];

/** The alerts: templates by id, and those that are shown, the newest on top. */
export class AlertModel extends StackModel<Alert> {
  static readonly DEFAULT_TYPE = Error;
  static readonly DEFAULT_ACTIONS = [{ title: "Close", type: AlertActionType.Close }];

  constructor() {
    super();
    for (const alert of builtIn) this.register(alert);
    this.stack.changed.add(({ type }) => {
      // A closed alert drops its callback, so that a second tap does nothing while the view fades.
      if (type.name === "Add") return;
      for (const alert of type.values) if (alert instanceof Alert) alert.actioned = null;
    });
  }

  /** Shows the alert, with values from its template for the fields that it leaves out, and sets its `close`. */
  raise(alert: Alert): Alert {
    const { title, body } = this.get(Alert.UNKNOWN_ERROR) ?? {};
    const shown = new Alert(alert.id, {
      title,
      body,
      type: AlertModel.DEFAULT_TYPE,
      actions: AlertModel.DEFAULT_ACTIONS,
      ...givenFields(this.get(alert.id)),
      ...givenFields(alert),
    });
    Object.assign(shown.state, alert.state);
    shown.close = alert.close = () => this.stack.remove(shown);
    this.push(shown);
    return shown;
  }

  /** Closes the alert on top. */
  close(): void {
    this.pop();
  }

  closeAll(): void {
    this.stack.clear();
  }

  closeAllWithId(id: number): void {
    this.stack.removeAll([...this.stack].filter((alert) => alert.id === id));
  }
}

/** The fields that the alert itself sets. */
function givenFields(alert: Alert | null): AlertFields {
  const { id, state, ...fields } = alert ?? {};
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null && value !== ""));
}
