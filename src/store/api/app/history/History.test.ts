import { History } from "store/api/app/history/History";
import { HistoryBrowser } from "store/api/app/history/HistoryBrowser";
import { HistoryEntry } from "store/api/app/history/HistoryEntry";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { expect, test } from "vitest";
import { URI } from "zcore/net/URI";

const places = (history: History) =>
  Array.from({ length: 9 }, (_, i) => history.entryAt(i)?.toString()).filter((place) => place !== undefined);

function listened<H extends History>(history: H) {
  const announced: string[] = [];
  history.changed.add(({ entry }) => announced.push(entry.toString()));
  return { history, announced };
}

test("remembers the visited pages, and forgets those ahead when the user goes elsewhere", () => {
  const { history, announced } = listened(new HistoryNative());
  expect([history.position, history.entry]).toEqual([-1, HistoryEntry.NULL]);
  expect(() => history.replace()).toThrow("no History is present");

  for (const place of ["/", "/a", "/b", "/c"]) history.push(place, place, { screen: place });
  const ahead = history.entry;
  history.go(-2);
  expect(["/", "/a", "/b"].map((screen) => history.leadsBackTo(screen))).toEqual([true, true, false]);
  history.go(5);
  history.go(0);
  history.push("/d?offerId=1");
  expect(places(history)).toEqual(["/", "/a", "/d?offerId=1"]);
  expect(ahead.hasState()).toBe(false);
  expect(announced).toEqual(["/", "/a", "/b", "/c", "/a", "/d?offerId=1"]);
  expect([history.entry.equals("/d"), history.entry.equals("http://host/d?offerId=1")]).toEqual([
    false,
    true,
  ]);

  history.popTo(1);
  expect([places(history), announced.length]).toEqual([["/", "/a"], 7]);
});

test("replaces the current entry by a changed copy", () => {
  const { history, announced } = listened(new HistoryNative());
  history.push("/", "Home", { context: 1 });
  const before = history.entry;
  history.silentReplace({ page: 2 }, "Start");
  expect(history.entry).toMatchObject({ id: 0, title: "Start", state: { data: { page: 2 } } });
  history.replace(undefined, undefined, "/a");
  expect(history.entry).toMatchObject({ title: "Start", state: { data: { page: 2 } } });
  expect([String(before), String(history.entry), announced]).toEqual(["/", "/a", ["/", "/a"]]);

  history.push("/b");
  history.giveWay("/c");
  expect(places(history)).toEqual(["/a", "/c"]);
  history.giveWay("/a"); // leads back, so that Back won't show the page twice
  expect(places(history)).toEqual(["/a"]);
});

test("goes to the first entry with a path", () => {
  const history = new HistoryNative();
  for (const place of ["/", "/a", "/", "/b"]) history.push(place);
  expect([history.goToPath("/"), history.position]).toEqual([true, 0]);
  expect([history.goToPath("/"), history.goToPath("/nowhere"), history.position]).toEqual([false, false, 0]);
});

test("shows the current page in the browser's address, and follows the browser's Back button", async () => {
  const address = location.href;
  const { history, announced } = listened(new HistoryBrowser());
  const moved = () => new Promise((resolve) => history.changed.addOnce(resolve));
  const start = history.position;
  expect(history.entry.url.path).toBe(URI.parse(address).path);

  history.push("/a", "A");
  history.push("/b", "B");
  expect([location.pathname, document.title]).toEqual(["/b", "B"]);
  window.history.back();
  await moved();
  expect([location.pathname, document.title, history.position]).toEqual(["/a", "A", start + 1]);
  history.popTo(start);
  await moved();
  expect([places(history).length, announced.length]).toEqual([start + 1, 4]);
  window.history.replaceState(null, "", address);
});
