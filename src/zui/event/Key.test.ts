import { afterAll, expect, test } from "vitest";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import { Key } from "zui/event/Key";
import { feedKeys } from "zui/event/feedKeys";
import { KeyMap } from "zui/event/KeyMap";

const clock = new ManualClock();
const seen: string[] = [];
const { map } = Key.manager;
const { mode } = Input;
Timer.clock = clock;
Key.manager.map = new KeyMap();
const slots = [
  Key.pressed.add((key) => seen.push(String(key) + (Key.held ? " held" : ""))),
  Key.released.add((key) => seen.push(`released ${key.code}`)),
];

afterAll(() => {
  for (const slot of slots) slot.remove();
  Timer.clock = window;
  Key.manager.map = map;
  Input.mode = mode;
});

test("a held key is repeated once, and goes on if the keyboard repeats it", () => {
  Key.press(new Key(13));
  expect([Input.mode, Key.isDown(13)]).toEqual([InputMode.KEY, true]);
  clock.advance(5000);
  expect(seen.splice(0)).toEqual(["Key[13, OK]x1", "Key[13, OK]x2 held"]);
  Key.press(new Key(50)); // releases the first key
  clock.advance(500);
  Key.press(new Key(50));
  clock.advance(500);
  Key.release(new Key(13));
  Key.release(new Key(50));
  clock.advance(5000);
  expect(seen.splice(0)).toEqual([
    "released 13",
    "Key[50, NUMBER]x1",
    "Key[50, NUMBER]x2 held",
    "Key[50, NUMBER]x3 held",
    "Key[50, NUMBER]x4 held",
    "released 50",
  ]);
});

test("a keyboard's events become keys", () => {
  const fed = new AbortController();
  feedKeys(window, { signal: fed.signal });
  for (const key of ["ArrowLeft", "7", "r", "Escape"])
    window.dispatchEvent(new KeyboardEvent("keydown", { key }));
  window.dispatchEvent(new KeyboardEvent("keyup", { key: "Escape" }));
  fed.abort();
  expect(seen.filter((event) => !event.startsWith("released"))).toEqual([
    "Key[37, LEFT]x1",
    "Key[55, NUMBER]x1",
    "Key[82, RED]x1",
    "Key[0, UNKNOWN]x1",
  ]);
});
