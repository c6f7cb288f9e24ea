import { AccountModel as StoreAccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { expect, onTestFinished, test, vi } from "vitest";
import { Base64 } from "zcore/crypto/Base64";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { AccountModel } from "zxol/account/AccountModel";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { DeviceModel } from "zxol/device/DeviceModel";

test("no cookie names the user where the browser refuses storage", () => {
  vi.spyOn(Storage.prototype, "getItem").mockImplementation(() => {
    throw new DOMException("Refused", "SecurityError");
  });
  const cookies = vi.spyOn(document, "cookie", "set").mockReturnValue();
  onTestFinished(() => void vi.restoreAllMocks());
  const injector = new Injector();
  injector.mapValue(Injector, injector);
  for (const type of [AccountModel, DeviceModel, ProfileModel, StoreAccountModel])
    injector.mapSingleton<object>(type);
  const model = injector.getInstance(AccountModel);
  const claims = new Base64("-_").encodeString(
    JSON.stringify({ sub: "Catalog", userAccountId: "ada", exp: 4e9 }),
  );
  model.sessionExpiry = false;
  model.addToken(
    TokenBuilder.build({ Token: `a.${claims}.`, TokenType: "UserAccount", IsRefreshable: true })!,
  );
  model.activeProfile = set(new TProfile(null, "P"), { firstName: "Ada" });
  expect(cookies.mock.calls.join()).not.toContain("Ada");

  model.activeProfile = null;
  model.restoreOfflineProfile();
  expect(model.activeProfile).toMatchObject({ id: "P", firstName: "Ada" });
});
