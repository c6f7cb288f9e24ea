import type { AlertAction } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";

/** The buttons of a question. */
export function choice(yes = "OK", no = "Cancel"): readonly AlertAction[] {
  return [
    { title: yes, type: AlertActionType.OK },
    { title: no, type: AlertActionType.Close },
  ];
}
