import type { ElementBase } from "smil/data/elements";
import { Smil } from "smil/Smil";

type Comparison = (wanted: never, offered: never) => boolean;

const equal: Comparison = (wanted: unknown, offered: unknown) => wanted === offered;
const atMost: Comparison = (wanted: number, offered: number) => wanted <= offered;
const among: Comparison = (wanted: readonly string[], offered: readonly string[]) =>
  wanted.every((value) => offered.includes(value));

const comparisons = {
  version: equal,
  audioDesc: equal,
  bitrate: atMost,
  captions: equal,
  components: among,
  cpu: equal,
  languages: among,
  operatingSystem: equal,
  subtitleOverdub: equal,
  subtitleText: equal,
  screenDepth: atMost,
  screenWidth: atMost,
  screenHeight: atMost,
} as const;

/** The elements that suit the device and the playlist's own conditions, in their order. */
export function filterItems(elements: readonly ElementBase[]): ElementBase[] {
  return elements.filter((element) => passesCustomTests(element) && failingSystemTest(element) === null);
}

export function passesCustomTests({ customTests }: ElementBase): boolean {
  return customTests.every(({ uid, defaultState }) => Smil.config.customTests.get(uid ?? "") ?? defaultState);
}

/** The name of a feature that the element asks for and the device lacks, or null. */
export function failingSystemTest({ systemTests: wanted }: ElementBase): string | null {
  if (!wanted) return null;
  const { baseProfiles, systemTests: offered } = Smil.config;
  if (wanted.baseProfile !== null && !baseProfiles.has(wanted.baseProfile)) return "baseProfile";
  const names = Object.keys(comparisons) as (keyof typeof comparisons)[];
  const fails = (name: keyof typeof comparisons) =>
    wanted[name] !== null &&
    offered[name] !== null &&
    !comparisons[name](wanted[name] as never, offered[name] as never);
  return names.find(fails) ?? null;
}
