import { LocalyticsTrackUserCommand } from "keltra/account/localytics/LocalyticsTrackUserCommand";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { AccountModel } from "zxol/account/AccountModel";

afterEach(() => {
  delete window.handset;
});

test.each([
  [
    true,
    { firstName: "Ada", lastName: "Marlowe", gender: "Female", birthday: new Date("1986-03-01") },
    [
      ["setCustomerEmail", "ada@vantori.example"],
      ["setCustomerFirstName", "Ada"],
      ["setCustomerId", "kvr-ada"],
      ["setCustomerLastName", "Marlowe"],
      ["setValueFor", "birthday", "1986-03-01 00:00:00"],
      ["setValueFor", "gender", "Female"],
    ],
  ],
  [
    true,
    {},
    [
      ["setCustomerEmail", "ada@vantori.example"],
      ["setCustomerId", "kvr-ada"],
    ],
  ],
  [false, { firstName: "Ada" }, []],
])("tells who has signed in, as far as it is known and allowed: %#", (trackUsage, names, expected) => {
  const told: unknown[][] = [];
  const exec = (
    _yes: unknown,
    _no: unknown,
    _service: string,
    action: string,
    args: readonly unknown[] = [],
  ) => void told.push([action, ...args]);
  window.handset = { exec, fireDocumentEvent: () => undefined };
  const injector = new Injector();
  const activeProfile = set(new TProfile(), names);
  const account = set(new TAccount(), { trackUsage });
  const accountModel = {
    account,
    accountId: "ada",
    email: "ada@vantori.example",
    activeProfile,
  } as AccountModel;
  injector.mapValue(AccountModel, accountModel);
  injector.instantiate(LocalyticsTrackUserCommand).execute();
  expect(told).toEqual(expected);
});
