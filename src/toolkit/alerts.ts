import { row } from "toolkit/arrange";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { Alert, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import type { AlertModel } from "app/alert/AlertModel";

const ok = { title: "OK", type: AlertActionType.OK };
const cancel = { title: "Cancel", type: AlertActionType.Close };

export function alerts(model: AlertModel): Section {
  const raise = (fields: AlertFields) => model.raise(new Alert(null, fields));
  return new Section(
    "Alerts",
    "They stand above everything else. The newest hides the others until it is closed.",
    [
      row(
        8,
        new PageButton("A message", () => {
          raise({ title: "Saved", body: "The film is on your list.", actions: [ok] });
        }),
        new PageButton("A question", () => {
          raise({ title: "Sign out?", body: "Your films stay on this phone.", actions: [ok, cancel] });
        }),
        new PageButton("Two at once", () => {
          raise({ title: "First", body: "This one was here before.", actions: [ok] });
          raise({ title: "Second", body: "Close it, and the first one shows.", actions: [ok] });
        }),
      ),
    ],
  );
}
