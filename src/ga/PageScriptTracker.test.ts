/*
 * Checks which library commands a hit turns into. `commandsFor` parses a query string into a hit,
 * passes it to the tracker and returns what a recording `window.ga` was told, in order. The
 * recorder is global, so it is deleted after each test.
 */
import { PageScriptTracker } from "ga/PageScriptTracker";
import { afterEach, expect, test } from "vitest";

afterEach(() => {
  delete window.ga;
});

function commandsFor(query: string, enhanced = true, name: string | null = null): unknown[][] {
  const told: unknown[][] = [];
  // Has to be in place before `track`, which drops its commands when there is no `window.ga`.
  window.ga = (...command) => void told.push(command);
  PageScriptTracker.track(new Map(new URLSearchParams(query)), name, enhanced);
  return told;
}

test("the library hears what to keep, then the products, then the hit", () => {
  // `uid` stands near the end but is told first, as kept values go out while the hit is still
  // being read. `v` is a known key without a command.
  const hit =
    "t=event&ec=Item&ea=Impression&el=Search&il1nm=Search&il1pi1ca=Movie&il1pi1id=1&il1pi2id=2&uid=ada&v=1";
  expect(commandsFor(hit, true, "t0")).toEqual([
    ["t0.set", "userId", "ada"],
    ["t0.ec:addImpression", { category: "Movie", id: "1", list: "Search" }],
    ["t0.ec:addImpression", { id: "2", list: "Search" }],
    ["t0.send", "event", { eventCategory: "Item", eventAction: "Impression", eventLabel: "Search" }],
  ]);
});

// Rows without `t` end without a `send`. A product's position becomes the number 3, a promotion's
// stays the text "3".
test.each<[string, unknown[][]]>([
  [
    "pa=click&pal=New&pr1id=1&pr1ps=3",
    [
      ["ec:addProduct", { id: "1", position: 3 }],
      ["ec:setAction", "click", { list: "New" }],
    ],
  ],
  ["pa=click", [["ec:setAction", "click"]]],
  [
    "pa=purchase&ti=T1&tr=4.99&cu=AUD",
    [
      ["set", "&cu", "AUD"],
      ["ec:setAction", "purchase", { id: "T1", revenue: "4.99" }],
    ],
  ],
  [
    "promoa=view&promo1id=a&promo1ps=3",
    [
      ["ec:addPromo", { id: "a", position: "3" }],
      ["ec:setAction", "view"],
    ],
  ],
  [
    "cd4=kids&pr2cm7=5",
    [
      ["set", "dimension4", "kids"],
      ["ec:addProduct", { metric7: "5" }],
    ],
  ],
  [
    "ni=1&aip=0&je=true",
    [
      ["set", "nonInteraction", true],
      ["set", "anonymizeIp", false],
      ["set", "javaEnabled", true],
    ],
  ],
  ["t=exception&exd=Lost&exf=0", [["send", "exception", { exDescription: "Lost", exFatal: false }]]],
  ["t=event&ev=12&nonsense=1", [["send", "event", { eventValue: 12 }]]],
])("%s in the library's words", (hit, commands) => {
  expect(commandsFor(hit)).toEqual(commands);
});

test("without enhanced commerce there are no products", () => {
  expect(commandsFor("t=event&pa=click&pr1id=1&il1pi1id=2&promoa=click", false)).toEqual([["send", "event"]]);
});
