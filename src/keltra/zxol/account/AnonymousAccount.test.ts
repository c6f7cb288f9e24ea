import { Keychain } from "handset/api/keychain/Keychain";
import { AnonymousAccount } from "keltra/zxol/account/AnonymousAccount";
import { expect, onTestFinished, test } from "vitest";

test("keeps the PIN with the phone's secrets alone", () => {
  onTestFinished(() => localStorage.clear());
  const secrets = new Map<string, string>();
  class Plugin {
    get(found: (value: string) => void, missing: (reason: unknown) => void, key: string, service: string) {
      const value = secrets.get(service + key);
      if (value === undefined) missing("none");
      else found(value);
    }
    set = (key: string, service: string, value: string) => void secrets.set(service + key, value);
    remove = (key: string, service: string) => void secrets.delete(service + key);
  }
  const open = () => {
    const account = new AnonymousAccount();
    Object.assign(account, { handset: { keychain: new Keychain({ Keychain: Plugin }) } });
    account.init();
    return account;
  };
  const first = open();
  expect([first.email, first.pin, first.credentialsAvailable]).toEqual([null, null, false]);
  first.changeCredentials("somebody@vantori.example", "4821");
  const { email, pin, credentialsAvailable } = open();
  expect([email, pin, credentialsAvailable]).toEqual(["somebody@vantori.example", "4821", true]);
  expect(JSON.stringify(localStorage)).not.toContain("4821");
});
