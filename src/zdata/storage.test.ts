import { afterEach, expect, test, vi } from "vitest";
import { isText, LocalStorage } from "zdata/LocalStorage";
import { SessionStorage } from "zdata/SessionStorage";

/** A page that refuses its storage, and keeps every cookie it is given. */
class StrictPage {
  readonly written: string[] = [];
  private readonly jar = new Map<string, string>();

  get localStorage(): Storage {
    throw new DOMException("Refused", "SecurityError");
  }

  get sessionStorage(): Storage {
    throw new DOMException("Refused", "SecurityError");
  }

  readonly document = Object.defineProperty({ cookie: "" }, "cookie", {
    get: () => [...this.jar].map((cookie) => cookie.join("=")).join("; "),
    set: (text: string) => {
      this.written.push(text);
      const [, name, value] = /^([^=]+)=([^;]*)/.exec(text)!;
      this.jar.set(name!, value!);
    },
  });
}

afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

const token = { Token: "a.b=;c", list: [1, { deep: null }], flag: true };

test.each([
  ["local storage", LocalStorage, window],
  ["session storage", SessionStorage, window],
  ["a cookie", LocalStorage, new StrictPage()],
  ["a session's cookie", SessionStorage, new StrictPage()],
])("%s keeps what was saved, in its order", (_, Kind, page) => {
  const map = new Kind("app.Tokens", { page });
  map.set("2", token);
  map.set("1", "one");
  expect(new Kind("app.Tokens", { page }).exists("2")).toBe(false);
  map.save();
  map.set("1", "unsaved");

  const later = new Kind("app.Tokens", { page });
  expect([[...later.keys()], [...later]]).toEqual([
    ["2", "1"],
    [token, "one"],
  ]);
  expect([...new Kind("app.Token", { page })]).toEqual([]);
  later.clear();
  expect(() => new Kind("app.Tokens", { page }).get("2")).toThrow("invalid key (2)");
});

test("secrets are written to no cookie", () => {
  const page = new StrictPage();
  const secrets = new LocalStorage("app.Tokens", { secret: true, page });
  secrets.set("token", "secret");
  secrets.save();
  expect([secrets.get("token"), page.written]).toEqual(["secret", []]);

  new SessionStorage("app.Place", { page }).save();
  expect(page.written).toEqual(["app.Place=%5B%5D; Secure; SameSite=Strict; path=/"]);
});

test("a full storage keeps what was saved before", () => {
  const saved = new LocalStorage("app.Places");
  saved.set("place", 1);
  saved.save();
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("Full", "QuotaExceededError");
  });
  saved.set("place", 2);
  saved.save();
  full.mockRestore();
  expect([saved.get("place"), new LocalStorage("app.Places").get("place")]).toEqual([2, 1]);
});

test("what another version has stored in another shape is ignored", () => {
  localStorage.setItem("app.Tokens", "{}");
  expect([...new LocalStorage("app.Tokens")]).toEqual([]);
  localStorage.setItem("app.Tokens", '[["1", null], ["2", "two"]]');
  expect([...new LocalStorage("app.Tokens", { accepts: isText })]).toEqual(["two"]);
});
