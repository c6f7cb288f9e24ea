import { AlertActionType } from "app/alert/AlertActionType";
import { AlertModel } from "app/alert/AlertModel";
import { AlertType } from "app/alert/AlertType";
import { LoadAlerts } from "app/alert/LoadAlerts";
import { LoadAlertsCommand } from "app/alert/LoadAlertsCommand";
import { expect, test } from "vitest";
import { Context } from "zmvc/impl/Context";
import { ManualRoot } from "zmvc/ManualRoot";
import { Lib } from "zui/Lib";

/** How loading the file ends. */
async function load(file: unknown) {
  const { injector, commandMap } = new Context(new ManualRoot());
  injector.mapSingleton(AlertModel);
  const { completed, failed } = commandMap
    .mapSignalClass(LoadAlerts, LoadAlertsCommand)
    .dispatch(`data:application/json,${encodeURIComponent(JSON.stringify(file))}`);
  const end = await new Promise<unknown>((resolve) => {
    const frames = setInterval(() => Lib.frameEntered.dispatch());
    const ended = (outcome: unknown) => {
      clearInterval(frames);
      resolve(outcome);
    };
    completed.add(ended);
    failed.add(ended);
  });
  return { end, alerts: injector.getInstance(AlertModel) };
}

test("alerts come from a file, which may replace those of the app", async () => {
  const actions = [{ title: "A", type: "Null" }, { title: "B" }, { title: "C", type: "Help" }];
  const { alerts } = await load({
    alerts: [
      { id: 901, title: "Offline", body: "Later", type: "WARN" },
      { id: 1, title: "One", body: "", type: "Loud", actions },
    ],
  });
  expect(alerts.get(901)).toMatchObject({ title: "Offline", type: AlertType.Warning });
  expect(alerts.get(1)).toMatchObject({
    type: { name: "CustomType", custom: "Loud" },
    actions: [
      { title: "A", type: AlertActionType.OK },
      { title: "B", type: AlertActionType.Close },
      { title: "C", type: { name: "CustomAction", custom: "Help" } },
    ],
  });
});

test.each<[string, object, string]>([
  ["without alerts", {}, "alerts"],
  [
    "with a button that is only a text",
    {
      alerts: [
        { id: 1, title: "One" },
        { id: 2, title: "Two", actions: ["OK"] },
      ],
    },
    "Alert action must be an object with title and type but was [OK].",
  ],
])("a file %s fails the request", async (_, file, message) => {
  const { end, alerts } = await load(file);
  expect(end).toMatchObject({ code: "SERVER ERROR", message: expect.stringContaining(message) as string });
  expect([alerts.has(1), alerts.has(2)]).toEqual(["alerts" in file, false]);
});
