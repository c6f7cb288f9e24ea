import type { Alert } from "app/alert/Alert";
import type { Stateful } from "app/model/StateEntity";
import { DataContainer } from "zui/core/DataContainer";

/** Base of the views that show an alert. */
export class AlertView extends DataContainer implements Stateful {
  declare data: Alert | null;

  saveState(): void {}

  restoreState(): void {}
}
