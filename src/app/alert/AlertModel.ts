import { Alert, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { choice } from "app/alert/choice";
import { AlertType } from "app/alert/AlertType";
import { StackModel } from "app/model/StackModel";

const { Info, Error } = AlertType;

/** What the app has to say before it has read its file of alerts. */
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
      // A second tap while the view fades finds nobody to call.
      if (type.name === "Add") return;
      for (const alert of type.values) if (alert instanceof Alert) alert.actioned = null;
    });
  }

  /** Shows what the alert says, and for the rest what its template does. The alert learns to close it. */
  raise(alert: Alert): Alert {
    const { title, body } = this.get(Alert.UNKNOWN_ERROR) ?? {};
    const shown = new Alert(alert.id, {
      title,
      body,
      type: AlertModel.DEFAULT_TYPE,
      actions: AlertModel.DEFAULT_ACTIONS,
      ...said(this.get(alert.id)),
      ...said(alert),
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

/** What the alert itself lays down. */
function said(alert: Alert | null): AlertFields {
  const { id, state, ...fields } = alert ?? {};
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null && value !== ""));
}
