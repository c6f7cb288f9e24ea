import { SystemTests } from "smil/data/SystemTests";
import { SmilError } from "smil/SmilError";

type Reader = (tests: SystemTests, value: string, name: string) => void;

const bitrate: Reader = (tests, value, name) => (tests.bitrate = wholeNumber(value, value, name));
const captions: Reader = (tests, value) => (tests.captions = value === "on");
const languages: Reader = (tests, value) => (tests.languages = value ? value.split(",") : null);
const screenDepth: Reader = (tests, value) => {
  const depth = Number.parseInt(value, 10);
  tests.screenDepth = Number.isNaN(depth) ? null : depth;
};
const screenSize: Reader = (tests, value, name) => {
  const [height, width] = value.split("X");
  tests.screenHeight = wholeNumber(height, value, name);
  tests.screenWidth = wholeNumber(width, value, name);
};

const readers: Partial<Record<string, Reader>> = {
  systemAudioDesc: (tests, value) => (tests.audioDesc = value === "on"),
  systemBaseProfile: (tests, value) => (tests.baseProfile = value),
  systemBitrate: bitrate,
  "system-bitrate": bitrate,
  systemCaptions: captions,
  "system-captions": captions,
  systemComponent: (tests, value) => (tests.components = value.split(" ")),
  systemCPU: (tests, value) => (tests.cpu = value),
  systemLanguage: languages,
  "system-language": languages,
  systemOperatingSystem: (tests, value) => (tests.operatingSystem = value),
  systemOverdubOrSubtitle: (tests, value) => {
    tests.subtitleOverdub = value === "overdub" || null;
    tests.subtitleText = value === "subtitle" || null;
  },
  "system-overdub-or-caption": (tests, value) => {
    tests.subtitleOverdub = value === "overdub" || null;
    tests.subtitleText = null;
    tests.captions = value === "caption" || null;
  },
  systemScreenDepth: screenDepth,
  "system-screen-depth": screenDepth,
  systemScreenSize: screenSize,
  "system-screen-size": screenSize,
  systemVersion: (tests, value) => (tests.version = value),
};

/** What the element asks of a device; null where it asks nothing. */
export function parseSystemTests(element: Element): SystemTests | null {
  const attributes = [...element.attributes].filter(({ name }) => name.startsWith("system"));
  if (attributes.length === 0) return null;
  const tests = new SystemTests();
  for (const { name, value } of attributes) readers[name]?.(tests, value, name);
  return tests;
}

function wholeNumber(text: string | undefined, value: string, name: string): number {
  const number = Number.parseInt(text ?? "", 10);
  if (Number.isNaN(number)) throw new SmilError(201, `Invalid attribute ${name}="${value}"`);
  return number;
}
