import type { AlertActionType } from "app/alert/AlertActionType";
import type { AlertType } from "app/alert/AlertType";
import type { AlertView } from "app/alert/AlertView";
import { StateEntity } from "app/model/StateEntity";
import type { Constructor } from "zcore/Type";

/** A button of an alert. */
export interface AlertAction {
  readonly title: string;
  readonly type: AlertActionType;
}

export interface AlertFields {
  title?: string | undefined;
  body?: string | undefined;
  /** Technical details, under the body. */
  detail?: string;
  type?: AlertType | undefined;
  actions?: readonly AlertAction[] | undefined;
  /** Called with the button that was pressed. Without it, every button closes the alert. */
  actioned?: ((alert: Alert, action: AlertAction) => void) | null;
  view?: Constructor<AlertView>;
  /** Back leaves it, and asks to leave the app: as long as the alert is there, the app can't go on. */
  needsAnswer?: boolean;
  /** What whoever raises the alert hands to its view. */
  raw?: unknown;
  cause?: unknown;
}

/** A message to the user. What it leaves open, the template with its id says. */
export class Alert extends StateEntity<number | null> {
  static readonly UNKNOWN_ERROR = -2000;
  static readonly UNAVAILABLE = -2001;
  static readonly PROCESSING_ERROR = -2002;
  static readonly CONFIRMATION = -2003;
  /** Start-up could not go on. */
  static readonly NO_CONNECTION = 901;

  /** Shows the alerts that name no view. */
  static defaultView: Constructor<AlertView> | null = null;

  body?: AlertFields["body"];
  detail?: AlertFields["detail"];
  type?: AlertFields["type"];
  actions?: AlertFields["actions"];
  actioned?: AlertFields["actioned"];
  view?: AlertFields["view"];
  needsAnswer?: AlertFields["needsAnswer"];
  raw?: unknown;
  cause?: unknown;
  /** Takes the alert away, wherever it is; set when it is shown. */
  close?: () => void;

  constructor(id: number | null = null, fields: AlertFields = {}) {
    super(id);
    Object.assign(this, fields);
  }
}
