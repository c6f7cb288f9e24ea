import type { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertModel } from "app/alert/AlertModel";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { RaiseAlertCommand } from "app/alert/RaiseAlertCommand";
import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { Startup } from "app/startup/Startup";
import { beforeEach, expect, test } from "vitest";
import { Context } from "zmvc/impl/Context";
import { ManualRoot } from "zmvc/ManualRoot";
import { Signal1 } from "zsignal/Signal";
import { PaymentLedger } from "zxol/commerce/PaymentLedger";
import { StartupCommand } from "zxol/startup/StartupCommand";

let phases: Record<string, Outcome & { failed: Signal1<ServiceError> }>;
let begun: string[];

class ThreePhases extends StartupCommand {
  protected override populateSequence(sequence: ActionSequence): void {
    for (const name of ["settings", "site map", "menu"])
      sequence.add(name, () => {
        begun.push(name);
        return (phases[name] = { completed: new Signal1(), failed: new Signal1() });
      });
  }
}

let startup: Startup;
let alerts: AlertModel;

beforeEach(() => {
  phases = {};
  begun = [];
  const { commandMap, injector } = new Context(new ManualRoot());
  injector.mapSingleton(AlertModel);
  injector.mapSingleton(PaymentLedger);
  commandMap.mapSignalClass(RaiseAlert, RaiseAlertCommand);
  startup = commandMap.mapSignalClass(Startup, ThreePhases);
  alerts = injector.getInstance(AlertModel);
});

const complete = (...names: string[]) => {
  for (const name of names) phases[name]!.completed.dispatch(null);
};
const fail = (name: string) => phases[name]!.failed.dispatch(new ServiceError("500", "Out of order"));
const retry = ({ actioned, actions }: Alert) => actioned?.(alerts.active!, actions![0]!);

test("Retry goes on at the phase that failed, as often as it takes", () => {
  let started = 0;
  startup.dispatch().completed.add(() => started++);
  complete("settings");
  for (let i = 0; i < 2; i++) {
    fail("site map");
    expect([...alerts.stack].map(({ id, actions }) => [id, actions])).toEqual([
      [901, [{ title: "Retry", type: AlertActionType.Retry }]],
    ]);
    retry(alerts.active!);
    expect(alerts.active).toBeNull();
  }
  complete("site map", "menu");
  expect(begun).toEqual(["settings", "site map", "site map", "site map", "menu"]);
  expect(started).toBe(1);

  begun = [];
  startup.dispatch();
  expect(begun).toEqual(["settings"]);
});
