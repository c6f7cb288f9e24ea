import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertModel } from "app/alert/AlertModel";
import { AlertType } from "app/alert/AlertType";
import { AlertView } from "app/alert/AlertView";
import { expect, test, vi } from "vitest";

const buttons = (alert: Alert) => alert.actions?.map(({ title }) => title);

test("takes fields that an alert leaves out from its template, and then from the defaults", () => {
  const model = new AlertModel();
  class SignInView extends AlertView {}
  model.register(new Alert(9001, { view: SignInView }));
  model.register(new Alert(1008, { title: "Authentication Error", body: "Invalid credentials." }));

  const confirm = model.raise(new Alert(Alert.CONFIRMATION, { title: "Confirm Exit", actions: [] }));
  expect(confirm).toMatchObject({
    title: "Confirm Exit",
    body: "Select OK to continue",
    type: AlertType.Info,
  });
  expect(buttons(confirm)).toEqual([]);

  const known = model.raise(new Alert(1008, { raw: 1 }));
  expect(known).toMatchObject({ body: "Invalid credentials.", type: AlertType.Error, raw: 1 });
  expect(buttons(known)).toEqual(["Close"]);

  expect(model.raise(new Alert(9001)).view).toBe(SignInView);
  const unknown = model.raise(new Alert(null, { detail: "why" }));
  expect(unknown).toMatchObject({ id: null, title: "Unknown Error", body: "An unknown error occurred." });
  expect(model.raise(new Alert(Alert.NO_CONNECTION)).title).toBe("Error");
});

test("an alert closes even below others, and calls nobody back afterwards", () => {
  const model = new AlertModel();
  const actioned = vi.fn();
  const raised = new Alert(Alert.UNKNOWN_ERROR, { actioned });
  const first = model.raise(raised);
  const second = model.raise(raised);
  first.close?.();
  first.close?.();
  expect([model.stack.toArray(), first.actioned]).toEqual([[second], null]);
  second.actioned?.(second, { title: "Close", type: AlertActionType.Close });
  expect(actioned).toHaveBeenCalledOnce();
  raised.close?.();
  expect(model.active).toBe(null);
});

test("closes all alerts of one kind at once", () => {
  const model = new AlertModel();
  for (const id of [901, 902, 901]) model.raise(new Alert(id));
  const changes = vi.fn();
  model.stack.changed.add(changes);
  model.closeAllWithId(901);
  expect([changes.mock.calls.length, model.active?.id]).toEqual([1, 902]);
});
