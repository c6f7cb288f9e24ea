import { Alert, type AlertAction } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import { ServiceCommand } from "app/mvc/ServiceCommand";
import type { Injects } from "zinject/Injects";
import { JsonLoader } from "zloader/JsonLoader";

interface AlertsFile {
  alerts: {
    id: number;
    title: string;
    body: string;
    type?: string;
    actions?: { title: string; type?: string }[];
  }[];
}

export class LoadAlertsCommand extends ServiceCommand {
  url!: string;

  static override inject(): Injects<LoadAlertsCommand> {
    return { url: String };
  }

  override execute(): void {
    const loader = new JsonLoader<Alert[]>(this.url);
    loader.parseData = (file) => (file as AlertsFile).alerts.map(parse);
    this.loader = loader;
    loader.load();
  }

  /** A file that is read again replaces what it said before. */
  protected override loadCompleted(alerts: Alert[]): void {
    for (const alert of alerts) this.alertModel.register(alert, true);
    this.completed();
  }
}

const types: Partial<Record<string, AlertType>> = {
  info: AlertType.Info,
  warn: AlertType.Warning,
  warning: AlertType.Warning,
  error: AlertType.Error,
};

const actionTypes: Partial<Record<string, AlertActionType>> = {
  ok: AlertActionType.OK,
  null: AlertActionType.OK,
  close: AlertActionType.Close,
  retry: AlertActionType.Retry,
};

function parse({ id, title, body, type, actions }: AlertsFile["alerts"][number]): Alert {
  return new Alert(id, {
    title,
    body,
    type: type === undefined ? type : (types[type.toLowerCase()] ?? AlertType.CustomType(type)),
    actions: actions?.map(({ title, type = "close" }): AlertAction => {
      return { title, type: actionTypes[type.toLowerCase()] ?? AlertActionType.CustomAction(type) };
    }),
  });
}
