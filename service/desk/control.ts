import { readFileSync } from "node:fs";
import { guide, PASSWORD } from "../accounts/demoAccounts";
import { resources } from "../resources";
import { regionCheck } from "../resources/playback";
import type { Reply } from "../Service";
import { type Envelope, type Json, readBody } from "../wire/Ask";
import { refused } from "../wire/Refusal";
import type { World } from "../World";
import type { Fault, Settings } from "./Switches";

const read = (name: string) => readFileSync(new URL(name, import.meta.url));

/** The smallest and the largest value of each number. */
const NUMBERS: Record<string, [number, number]> = {
  delay: [0, 600_000],
  status: [200, 599],
  times: [1, 1_000_000],
  tokenSeconds: [1, 1_000_000_000],
  price: [0, 1000],
};
const FLAGS = ["bookmarkWithoutItem", "ignoresTries"];
const FAULT = ["delay", "status", "code", "message", "answer", "times"];

/**
 * The service's own addresses, below `/` and below each world's `/@name/`:
 *
 *   /                     the desk, a page for people
 *   /state                what is switched, the letters, the accounts
 *   /set?…                switches: `resource` with `delay`, `status`, `code`, `message`, `answer`, `times`;
 *                         or any of the `Settings`; an empty value takes a setting back
 *   /log?after=12         what the service was asked, from that entry on
 *   /expire               every token issued so far has expired
 *   /collect?t=pageview   takes a hit of the app's analytics, also as a body
 *   /reset                back to the start state
 *
 * `set` takes the same fields as a JSON body, too.
 */
export function control(world: World, { method, address, body }: Envelope): Reply {
  const { pathname, searchParams } = new URL(`http://service${address}`);
  const path = pathname.replace(/^\/@[\w-]+/, "") || "/";
  switch (path) {
    case "/":
      return { status: 200, type: "text/html", body: read("./desk.html") };
    case "/set":
      set(world, { ...Object.fromEntries(searchParams), ...(method === "POST" && readBody(body)) });
      return state(world);
    case "/state":
      return state(world);
    case "/log":
      return json(world.log.entries.filter(({ number }) => number > Number(searchParams.get("after") ?? 0)));
    case "/expire":
      world.tokens.expireAll();
      return state(world);
    case "/collect":
      world.hits.push(Object.fromEntries(method === "POST" ? new URLSearchParams(body) : searchParams));
      if (world.hits.length > 500) world.hits.shift();
      return { status: 204 };
    case "/reset":
      world.reset();
      return state(world);
    case "/clip.webm":
      return { status: 200, type: "video/webm", body: read("../playback/clip.webm"), ranges: true };
    case "/licence":
      return { status: 200, type: "application/octet-stream", body: "" };
  }
  if (path.startsWith("/films/"))
    return { status: 200, type: "application/xml", body: regionCheck(searchParams) };
  return { status: 404, type: "text/plain", body: "There is nothing here." };
}

function state({ switches, letters, hits }: World): Reply {
  return json({
    ...switches.settings,
    faults: switches.faults,
    letters,
    hits,
    accounts: guide,
    password: PASSWORD,
  });
}

function set({ switches }: World, given: Record<string, Json>): void {
  const { resource, ...others } = Object.fromEntries(
    Object.entries(given).map(([name, value]) => [name, value === "" ? value : readValue(name, value)]),
  );
  if (typeof resource === "string") {
    if (!isKnown(resource)) throw refused.missing(`resource ${resource}`);
    const parts = Object.entries(others).filter(([name, value]) => FAULT.includes(name) && value !== "");
    switches.set({ ...Object.fromEntries(parts), resource } satisfies Fault);
    return;
  }
  const settings: Record<string, unknown> = { ...switches.settings };
  for (const [name, value] of Object.entries(others)) {
    if (value === "" || value === null) delete settings[name];
    else settings[name] = FLAGS.includes(name) ? value === true || value === "true" : value;
  }
  switches.settings = { ...switches.start, ...(settings as Partial<Settings>) };
}

/** Whether any request can have this name. A fault for another one would never show. */
function isKnown(name: string): boolean {
  const pattern = name.trim().replace(/\('.*?'\)/g, "()");
  const names = Object.keys(resources).flatMap((resource) => [resource, resource.replace(/^\w+ /, "")]);
  return ["*", ...names].some((known) => known.toLowerCase() === pattern.toLowerCase());
}

function readValue(name: string, value: Json): Json {
  const range = NUMBERS[name];
  if (!range) return value;
  const [least, most] = range;
  const number = Number(value);
  if (!(number >= least && number <= most)) throw refused.invalid({ Property: name, Rule: "Pattern" });
  return number;
}

function json(value: object): Reply {
  return { status: 200, type: "application/json", body: JSON.stringify(value, null, 2) };
}
