import { art } from "./authoring";
import type { Art, SceneName } from "../pictures/compose";
import type { PaletteName } from "../pictures/palettes";

/*
 * "One-Minute Windows": one fixed camera, one minute, three thousand times: every place at every time, under every
 * sky. This makes the longest list of the store.
 */

const PLACES: [name: string, scene: SceneName, figure: Art["figure"], says: string][] = [
  ["Ferrin Quay", "sea", "boat", "A rope, a wall, a gull with plans."],
  ["Platform Two, Osric Halt", "night", "train", "There is no platform one."],
  ["The Baker's Back Door, Little Sopping", "facade", "cup", "It opens twice. Wait for it."],
  ["Lighthouse Steps, Skerry", "sea", "lighthouse", "A hundred and nine, counted daily."],
  ["A Field near Tull", "hills", "tree", "The tree is on the left."],
  ["Hotel Aurora, Corridor Nine", "deco", "key", "Nobody comes. The lift does."],
  ["Nether Sopping Bus Shelter", "rain", "umbrella", "The timetable is decorative."],
  ["The Weighing Tent", "rays", "marrow", "It's between shows."],
  ["Base Camp, Tent Four", "peaks", "tent", "The zip is frozen."],
  ["Pond, with Heron", "engraving", "heron", "The heron is working."],
  ["Pike's Orchard", "hills", "apple", "Count them if you like."],
  ["The North Window, Ferrin Library", "room", "book", "Somebody has left a page open."],
  ["Roundabout, Route 9", "road", "car", "Everybody gives way to everybody."],
  ["Observatory Lawn", "aurora", "telescope", "It's pointing at the ground today."],
  ["The Slipway, Harbour Row", "sea", "steamer", "The ferry is on its way, or isn't."],
  ["Corner Table, Small Hours", "neon", "cup", "It's reserved. It's always reserved."],
  ["Allotment 14", "hills", "spade", "The radio is on in the shed."],
  ["The Tide Pool", "deep", "fish", "Look lower."],
  ["Cathedral Close", "engraving", "bell", "It strikes just after the film ends."],
  ["Kiln Hill, Looking West", "dunes", "walker", "That speck is a person."],
];

const TIMES = [
  "Before Dawn",
  "at Six",
  "at Noon",
  "at Four",
  "at Dusk",
  "at Midnight",
  "on a Sunday",
  "on a Monday",
  "in May",
  "in November",
];

const SKIES: [name: string, palette: PaletteName, says: string][] = [
  ["Clear", "harbour", "Nothing happens, beautifully."],
  ["Drizzle", "paper", "It isn't raining. It's considering it."],
  ["Fog", "ice", "You'll have to take our word for it."],
  ["First Light", "ember", "The colour lasts eleven seconds. Don't blink."],
  ["Wind", "mint", "Everything leans towards the left, and thinks better of it."],
  ["After Rain", "ocean", "It's dripping from somewhere."],
  ["Snow, Starting", "moonlit", "One flake. There's another."],
  ["Heat", "marigold", "The air is doing most of the acting."],
  ["Thunder, Far Off", "grape", "Count. Keep counting."],
  ["Full Moon", "noir", "Bright enough to read by, if anybody were there."],
  ["Frost", "ice", "It creaks."],
  ["Gulls", "clay", "They've brought friends."],
  ["Low Cloud", "sepia", "It has come down to look around."],
  ["Rainbow, Brief", "rose", "It doesn't stay for the credits."],
  ["Nothing in Particular", "dusk", "Our most popular minute."],
];

export interface Minute {
  id: string;
  title: string;
  /** The small line in the picture; `place` is the large one. */
  moment: string;
  place: string;
  short: string;
  art: Art;
}

export function minute(number: number): Minute {
  const [place, scene, figure, about] = pick(PLACES, number);
  const when = pick(TIMES, Math.floor(number / PLACES.length));
  const views = PLACES.length * TIMES.length;
  const [sky, palette, says] = pick(SKIES, Math.floor(number / views) + (number % views) * 7);
  return {
    id: String(5_000_001 + number),
    title: `${place}, ${when}: ${sky}`,
    moment: when.replace(/^\w+ (?=Six|Noon|Four|Dusk|Midnight)/, ""),
    place,
    short: `${about} ${says}`,
    art: art(scene, figure, palette, "modern", { scale: 0.8 }),
  };
}

export const MINUTES = PLACES.length * TIMES.length * SKIES.length;

function pick<T>(list: readonly T[], at: number): T {
  return list[at % list.length] as T;
}
