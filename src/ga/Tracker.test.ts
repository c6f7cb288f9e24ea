/*
 * Checks both ways a hit can take: as commands that wait in the page for the library, or as
 * requests to the collector. For the first, the tests read the queue that embedding leaves in
 * `window.ga`; for the second, they answer the requests by hand. The page's globals and the stored
 * client id outlive a tracker, so they are cleared around each test.
 */
import { BasicTransaction } from "ga/ecommerce/BasicTransaction";
import { GoogleAnalytics } from "ga/GoogleAnalytics";
import { ParameterType } from "ga/ParameterType";
import { Tracker } from "ga/Tracker";
import { afterEach, beforeEach, expect, test } from "vitest";
import { ManualHttp } from "zloader/ManualHttp";
import { StringLoader } from "zloader/StringLoader";

const ID = "UA-00000000-0";

function reset(): void {
  delete window.ga;
  delete window.GoogleAnalyticsObject;
  localStorage.removeItem(ID);
}
beforeEach(reset);
afterEach(reset);

/** The commands that wait for the library, without the trackers' names. */
const commands = () =>
  window.ga!.q!.map(([name, ...values]) => [String(name).replace(/^t\d+\./, ""), ...values]);

test("a tracker registers with the library, and sends the page's address without its parameters", () => {
  const analytics = new GoogleAnalytics();
  const tracker = analytics.getTracker(ID);
  // The second call's options change nothing, since the tracker exists by then.
  expect(analytics.getTracker(ID, { enableEnhancedEcommerce: false })).toBe(tracker);
  const { origin, pathname } = location;
  // The tracking id and the version are set before the library is embedded, so they leave no
  // commands here.
  expect(commands()).toEqual([
    ["create", ID, "auto", { name: expect.stringMatching(/^t\d+$/) as string }],
    ["require", "displayfeatures"],
    ["require", "ec"],
    ["set", "location", origin + pathname],
  ]);
});

test("hits wait for the library, but not without end", () => {
  const tracker = new Tracker(ID);
  for (let i = 0; i < 1000; i++) {
    tracker.set(ParameterType.UserId, null);
    tracker.tell("Event", { category: "Item", value: i });
  }
  const waiting = commands();
  // The limit is 500, but room is checked before a hit and not before each of its commands, so the
  // queue may end slightly above it.
  expect(waiting.length).toBeLessThan(510);
  expect(waiting.at(-1)![0]).toBe("send"); // none is cut short
});

test("hits through the library carry the tracker's user until that is taken back", () => {
  const tracker = new Tracker(ID);
  // Leaves out the commands of the constructor.
  const before = commands().length;
  tracker.set(ParameterType.UserId, "ada");
  expect(tracker.tell("PageView", { path: "/", title: "Home" })).toBeNull();
  tracker.set(ParameterType.UserId, null);
  tracker.tell("ScreenView", {});
  // The user is told twice: by `set` at once, and again with the hit, behind the hit's own values.
  // Taking it back sends undefined, and the next hit no longer carries it.
  expect(commands().slice(before)).toEqual([
    ["set", "&uid", "ada"],
    ["set", "page", "/"],
    ["set", "title", "Home"],
    ["set", "userId", "ada"],
    ["send", "pageview"],
    ["set", "&uid", undefined],
    ["send", "screenview"],
  ]);
});

test("without enhanced commerce a sale is sent as a whole", () => {
  const tracker = new Tracker(ID, { enableEnhancedEcommerce: false, enableDisplayFeatures: false });
  const sale = new BasicTransaction("T1").fill({ revenue: 4.99, currencyCode: "AUD" });
  sale.addItem("Salt", 4.99, 1, "1001");
  tracker.trackBasicTransaction(sale);
  // Skips `create`. The closing `ecommerce:send` comes from `trackAll`, because the first hit is a
  // transaction.
  expect(commands().slice(1)).toEqual([
    ["require", "ecommerce"],
    ["set", "location", expect.any(String)],
    ["ecommerce:addTransaction", { id: "T1", revenue: "4.99", currency: "AUD" }],
    [
      "ecommerce:addItem",
      { id: "T1", name: "Salt", price: "4.99", quantity: 1, sku: "1001", currency: "AUD" },
    ],
    ["ecommerce:send"],
  ]);
});

test("without the library, hits go to the collector one by one, with the same client id in each run", () => {
  const sent: ManualHttp[] = [];
  const run = () =>
    new Tracker(ID, { forceMeasurementProtocol: true }, (url) => {
      const http = new ManualHttp();
      sent.push(http);
      return new StringLoader(url, http);
    });
  const tracker = run();
  tracker.set(ParameterType.UserId, "ada");
  tracker.tell("Event", { category: "first & foremost" });
  tracker.track(new Map([["uid", "own"]]));
  // Two hits are pending but one is sent, as the queue loads one at a time.
  expect([tracker.numPendingRequests, sent.map((http) => http.sent.length)]).toEqual([2, [1, 0]]);
  // A failed request also makes room, so the second hit goes out now.
  sent[0]!.answer(500, "");
  sent[1]!.answer(200, "");
  expect(tracker.numPendingRequests).toBe(0);
  // A new tracker stands for the next run: it finds the client id in the storage but knows nothing
  // of the user set on the first.
  run().track(new Map());

  const asked = sent.map((http) => new URL(http.sent[0]!.url));
  expect(asked.map(({ pathname }) => pathname)).toEqual(Array(3).fill("/collect"));
  const hits = asked.map(({ searchParams }) => Object.fromEntries(searchParams));
  const { cid } = hits[0]!;
  // The form of a random UUID: version 4, with 8, 9, a or b at the start of the fourth group.
  expect(cid).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  const all = { v: "1", tid: ID, cid, z: expect.stringMatching(/^\d+$/) as string };
  // On this way the hit's own values come after the common ones, so "own" replaces "ada" for that
  // hit.
  expect(hits).toEqual([
    { ...all, uid: "ada", t: "event", ec: "first & foremost" },
    { ...all, uid: "own" },
    all,
  ]);
});
