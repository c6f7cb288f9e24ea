import { LocalyticsTrackUserCommand } from "keltra/account/localytics/LocalyticsTrackUserCommand";
import { TProfile } from "store/api/account/profile/TProfile";
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { AccountModel } from "zxol/account/AccountModel";

afterEach(() => {
  delete window.handset;
});

test.each([
  [
    { firstName: "Ada", lastName: "Marlowe", gender: "Female", birthday: new Date(1986, 2, 1) },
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
    {},
    [
      ["setCustomerEmail", "ada@vantori.example"],
      ["setCustomerId", "kvr-ada"],
    ],
  ],
])("tells who has signed in, as far as it is known: %#", (names, expected) => {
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
  const accountModel = { accountId: "ada", email: "ada@vantori.example", activeProfile } as AccountModel;
  injector.mapValue(AccountModel, accountModel);
  injector.instantiate(LocalyticsTrackUserCommand).execute();
  expect(told).toEqual(expected);
});
