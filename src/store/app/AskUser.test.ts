import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { History } from "store/api/app/history/History";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { AskUser } from "store/app/AskUser";
import { beforeEach, expect, test, vi } from "vitest";
import { Injector } from "zinject/Injector";

let alerts: AlertModel;
let history: History;
let askUser: AskUser;
beforeEach(() => {
  const injector = new Injector();
  alerts = new AlertModel();
  alerts.autoClearPoppedState();
  history = new HistoryNative();
  history.push("/account");
  injector.mapValue(History, history);
  injector.mapSingleton(RaiseAlert);
  injector.getInstance(RaiseAlert).add((alert) => void alerts.raise(alert));
  askUser = injector.instantiate(AskUser);
});

const press = (title: string) => {
  const alert = alerts.active!;
  alert.actioned?.(
    alert,
    alert.actions!.find((action) => action.title === title)!,
  );
};

test.each<[string, () => void, string[]]>([
  ["OK", () => press("OK"), ["confirmed"]],
  ["Cancel", () => press("Cancel"), ["cancelled"]],
  ["Back", () => alerts.close(), ["cancelled"]],
  [
    "another page",
    () => {
      history.push("/");
      alerts.closeAll();
    },
    [],
  ],
])("a question answered by %s", async (_, answer, heard) => {
  const said: string[] = [];
  askUser.confirm(
    {},
    () => said.push("confirmed"),
    () => said.push("cancelled"),
  );
  expect(alerts.active).toMatchObject({ id: Alert.CONFIRMATION, title: "Confirmation Required" });
  answer();
  await Promise.resolve();
  expect([said, alerts.active]).toEqual([heard, null]);
});

test("a message leads on whichever way it is closed", async () => {
  const then = vi.fn();
  askUser.tell("Success", "Your PIN has been set", then);
  alerts.close();
  await Promise.resolve();
  expect(then).toHaveBeenCalledOnce();
});

test("the second of two quick taps confirms nothing", async () => {
  const now = vi.spyOn(performance, "now").mockReturnValue(1000);
  const confirmed = vi.fn();
  askUser.confirmGrave({ body: "Your card will be charged $10.00" }, confirmed);
  press("OK");
  expect(alerts.active).not.toBeNull();
  now.mockReturnValue(1000 + AskUser.READING);
  press("OK");
  await Promise.resolve();
  expect(confirmed).toHaveBeenCalledOnce();
  now.mockRestore();
});
