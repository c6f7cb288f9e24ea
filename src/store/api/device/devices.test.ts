import { DeviceModel } from "store/api/device/DeviceModel";
import { DeviceRegistrationRules } from "store/api/device/DeviceRegistrationRules";
import { TDevice } from "store/api/device/TDevice";
import { expect, test } from "vitest";
import { set } from "zcore/set";

const DAY = 86_400_000;
const daysAgo = (days: number | null) => (days === null ? null : new Date(Date.now() - days * DAY));

function device(registered: number | null, deregistered: number | null = null): TDevice {
  const dates = { registeredDate: daysAgo(registered), deregisteredDate: daysAgo(deregistered) };
  return set(new TDevice(), dates);
}

test.each([
  [1, null, true, false],
  [2, 1, false, true],
  [1, 2, true, false],
  [-1, null, false, false],
])("registered %s and given up %s days ago", (registered, deregistered, isRegistered, isDeregistered) => {
  expect(device(registered, deregistered)).toMatchObject({ isRegistered, isDeregistered });
});

test("counts the registrations of the period and tells when the oldest leaves it", () => {
  const rules = set(new DeviceRegistrationRules(), {
    deviceModel: set(new DeviceModel(), { devices: [device(10), device(25), device(31)] }),
    maxRegistrationsPerPeriod: 3,
    registrationPeriodInDays: 30,
  });
  expect(rules.numRegistrationsRemainingInPeriod).toBe(1);
  expect(rules.canRegisterDevice()).toBe(true);
  const { start, end } = rules.currentRegistrationWindow;
  expect(Math.round((start.getTime() - Date.now()) / DAY)).toBe(-25);
  expect(Math.round((end.getTime() - Date.now()) / DAY)).toBe(5);
  rules.maxRegistrationsPerPeriod = 2;
  expect(rules.canRegisterDevice()).toBe(false);
  expect(rules.canDeregisterDevice()).toBe(true);
});
