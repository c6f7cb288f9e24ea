import { AccountFormData } from "store/account/edit/AccountFormData";
import { ratingOption, TProfileFormData } from "store/account/edit/TProfileFormData";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { TClassification } from "store/api/item/TClassification";
import { expect, test } from "vitest";
import { set } from "zcore/set";

const rating = (title: string, level: number) => set(new TClassification(null, title, title), { level });
const [pg, r15] = [rating("PG", 2), rating("15", 4)];

const child = set(new TProfile(null, "2"), {
  firstName: "Mia",
  birthday: new Date("2015-03-01T00:00:00Z"),
  maxClassification: pg,
  canPurchase: true,
});

test("an unchanged profile has nothing to send", () => {
  const record = new TProfileFormData(child);
  expect(record).toMatchObject({ dobDay: "01", dobMonth: "03", dobYear: "2015", restrictedViewing: true });
  // Inputs write a missing value back as an empty text.
  Object.assign(record, { lastName: "", pin: "", pin2: "" });
  expect(record.changes).toEqual({});
});

test("a profile's changes hold the edited values alone", () => {
  const record = new TProfileFormData(child);
  Object.assign(record, { firstName: "Maya", dobDay: "2", useAccountPaymentMethods: true, pin: "1234" });
  record.classificationRestriction = ratingOption(r15);
  expect(record.changes).toEqual({
    firstName: "Maya",
    birthday: new Date("2015-03-02T00:00:00Z"),
    useAccountPaymentMethods: true,
    pin: "1234",
    maxClassification: r15,
  });
  record.restrictedViewing = false;
  expect(record.changes.maxClassification).toBe(null);
});

test("editing an account's record leaves the account as it was", () => {
  const address = set(new TAddress(), { city: "Perth", country: { code: "AU", name: "Australia" } });
  const account = set(new TAccount(), { profile: child, address, trackUsage: true });
  const record = new AccountFormData(account);
  expect(record.selectedCountry).toMatchObject({ value: "au", label: "Australia" });
  expect(record.changes).toEqual({ profile: { id: "2" } });

  record.selectedCountry = null;
  record.disableTracking = true;
  expect(record.changes).toMatchObject({ trackUsage: false, address: { country: { code: "" } } });
  expect(address.country.code).toBe("AU");

  record.address.city = "Hobart";
  account.address = set(address.clone(), { postcode: "7000" }); // by another device
  expect(Object.keys(record.changes.address!)).toEqual(["city", "country"]);

  address.country.code = "BR"; // a country that new customers can't choose
  const foreign = new AccountFormData(set(account, { address }));
  expect(foreign.selectedCountry).toEqual({ value: "br", label: "Brazil" });
  expect(foreign.countryOptions).toContain(foreign.selectedCountry);
});
