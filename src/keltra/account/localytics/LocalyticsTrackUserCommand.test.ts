import { LocalyticsTrackUserCommand } from "keltra/account/localytics/LocalyticsTrackUserCommand";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { AccountModel } from "zxol/account/AccountModel";

afterEach(() => {
  delete window.handset;
  localStorage.clear();
});

/** What the analytics are told when somebody has signed in. */
function signIn(trackUsage: boolean, names: Partial<TProfile> = {}): unknown[][] {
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
  const accountModel = {
    account: set(new TAccount(), { trackUsage }),
    accountId: "ada",
    email: "ada@vantori.example",
    activeProfile: set(new TProfile(), names),
  } as AccountModel;
  injector.mapValue(AccountModel, accountModel);
  injector.instantiate(LocalyticsTrackUserCommand).execute();
  return told;
}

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
      ["setCustomerFirstName", ""],
      ["setCustomerId", "kvr-ada"],
      ["setCustomerLastName", ""],
      ["setValueFor", "birthday", ""],
      ["setValueFor", "gender", ""],
    ],
  ],
  [false, { firstName: "Ada" }, []],
])(
  "tells who has signed in, if that is allowed, and clears what is not known: %#",
  (trackUsage, names, expected) => {
    expect(signIn(trackUsage, names)).toEqual(expected);
  },
);

test("the analytics forget the user once tracking is no longer allowed", () => {
  const [known, ...further] = [signIn(true, { firstName: "Ada" }), signIn(false), signIn(false)];
  expect(known).toContainEqual(["setCustomerId", "kvr-ada"]);
  expect(further).toEqual([
    [
      ["setCustomerEmail", ""],
      ["setCustomerFirstName", ""],
      ["setCustomerId", ""],
      ["setCustomerLastName", ""],
      ["setValueFor", "birthday", ""],
      ["setValueFor", "gender", ""],
    ],
    [],
  ]);
});
