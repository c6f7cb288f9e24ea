import type { ErrorRecord, InvalidField } from "odata/ODataError";
import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";
import { birthdayModifier } from "zxol/common/birthdayModifier";
import { ZxolValidation } from "zxol/common/ZxolValidation";
import { Connectivity } from "zxol/device/Connectivity";

const injector = new Injector();
injector.mapSingleton(Connectivity);
const validation = injector.instantiate(ZxolValidation);

const failed = (
  statusCode: number,
  code: string,
  value = "Gateway down",
  validationErrors?: InvalidField[],
) => ({
  url: "/data",
  statusCode,
  content: { code, message: { value }, ...(validationErrors && { validationErrors }) } satisfies ErrorRecord,
});

const form = { Email: "username", Birthday: "birthday", Nick: "email" };

const birthday = (Rule: string, Value: string) => ({ Property: "Birthday", Rule, Value });
const year = new Date().getFullYear();

test.each<[InvalidField, string, string]>([
  [{ Property: "Email", Rule: "IsRequired" }, "username", "Please enter your $1."],
  [{ Property: "Nick", Rule: "MustBeUnique" }, "email", "An account with this $1 already exists."],
  [{ Property: "PinCode", Rule: "MustBeUnique" }, "PinCode", "This $1 already exists."],
  [{ Property: "PinCode", Rule: "MinLength", Value: "4" }, "PinCode", "$1 must be at least 4 characters."],
  [{ Property: "PinCode", Rule: "Odd" }, "PinCode", "Invalid value provided for $1"],
  [birthday("MaxValue", "2000-01-01T00:00:00Z"), "dobYear", "You must be 18+ to register for an account."],
  [birthday("MinValue", `${year - 116}-06-01 00:00Z`), "dobYear", "Are you sure you're over 116 years old?"],
  [birthday("MaxValue", "2000-01-01"), "birthday", "$1 must be less than or equal to 2000-01-01."],
])("%o stands beside its field", (field, path, message) => {
  const error = validation.parse(form, failed(400, "100", "Look again", [field]), false, [birthdayModifier]);
  expect(error).toMatchObject({ code: "100", message, statusCode: 400, raw: [{ path, message }] });
});

test("several broken rules show the service's own message", () => {
  const fields = ["Email", "PinCode"].map((Property) => ({ Property, Rule: "IsRequired" }));
  const error = validation.parse(form, failed(400, "100", "Look again", fields), false);
  expect(error?.message).toBe("Look again");
  expect(error?.raw).toMatchObject([{ path: "username" }, { path: "PinCode" }]);
});

test.each<[number, string, boolean, string, boolean?]>([
  [401, "2", true, "You do not have permission to do this.", true],
  [403, "2", true, "Your profile has been locked."],
  [404, "2", false, "Your account has been locked.", true],
  [403, "3001", true, "You don't have rights to play this title."],
  [500, "9", true, "Gateway down."],
  [403, "", true, "Gateway down."],
])("status %d with code %j, signed in: %s", (status, code, active, message, critical) => {
  const raw = [critical ? { message, critical } : { message }];
  const error = validation.parse({}, failed(status, code), active);
  expect(error).toMatchObject({ code, message });
  expect(error?.raw).toEqual(raw);
});

test("a refused payment leads to the alert for it", () => {
  expect(validation.parse({}, failed(500, "5"), true)).toMatchObject({
    code: "3007",
    message: "Insufficient Funds.",
  });
});

test("a failure with an unknown code or record has no message; a code may be given by the caller", () => {
  expect(validation.parse({}, failed(409, "12"), true)).toBeNull();
  expect(validation.parse({}, { url: "/data", statusCode: 400, content: "text" }, true)).toBeNull();
  expect(
    validation.parseHttpStatusCode({ url: "/data", statusCode: 200, content: [] }, true, 8009, 404),
  ).toEqual({
    message: "This title has no file available for playback.",
  });
});
