import type { Resource } from "../contract";
import type { Entry } from "../desk/Log";
import type { Ask } from "./Ask";
import { refused, Refusal } from "./Refusal";

/** The options that every request may carry: who looks, the format, and the build of the app. */
const COMMON = ["v", "t", "$format", "device", "subscriptions", "rating"];

const RECORD = ["$select", "$expand"];
const LIST = [...RECORD, "$filter", "$orderby", "$skip", "$top", "$inlinecount"];

/** The further options that each resource accepts. */
const OPTIONS: Partial<Record<Resource, readonly string[]>> = {
  "GET Configurations": LIST,
  "GET Items": LIST,
  "GET Items/$count": ["$filter"],
  "GET Items()": RECORD,
  "GET Items()/ChildItems": LIST,
  "GET ItemLists()": [...RECORD, "listFilter"],
  "GET ItemLists()/Items": [...LIST, "listFilter"],
  "GET ItemLists()/Items/$count": ["$filter", "listFilter"],
  "GET GetLists": ["type", "itemType"],
  "GET RecommendedItems": LIST,
  "GET SearchTerms": LIST,
  "GET ResizeImage/$value": [
    "ImageId",
    "EntityId",
    "EntityType",
    "Quality",
    "Format",
    "Width",
    "Height",
    "ResizeAction",
    "HorizontalAlignment",
    "VerticalAlignment",
  ],
  "GET GetIdentityToken": ["Provider", "ReturnUri"],
  "GET UserAccounts()": RECORD,
  "GET UserProfiles()": RECORD,
  "GET Entitlements": LIST,
  "GET Entitlements/$count": ["$filter"],
  "GET Bookmarks": LIST,
  "GET Bookmarks/$count": ["$filter"],
  "GET ResumePoints": LIST,
  "GET ResumePoints/$count": ["$filter"],
  "GET Devices": LIST,
  "GET Purchases": LIST,
  "GET SmilFile": ["itemId", "fileId", "deviceId"],
  "GET ResolveManifest": ["mpxManifestUrl"],
};

/** The delivery host keeps copies of what is the same for everybody. */
const DELIVERED = /^GET (SiteMap|Pages|Items|ItemLists|GetLists|RecommendedItems|SearchTerms|ResizeImage)\b/;

/** Refuses what isn't asked in the way that the resource wants, before anything happens. */
export function accept(ask: Ask, from: Entry["service"]): void {
  if (from === "Cdn" && !DELIVERED.test(ask.resource)) throw refused.missing(`${ask.resource} in this copy`);
  const playlist = ask.resource === "GET SmilFile";
  if (ask.bearer && (!ask.overridden || ask.envelope.method !== (playlist ? "GET" : "POST"))) {
    throw new Refusal(400, "108", "A token travels in a POST that names its verb; for a playlist in a GET.");
  }
  const known = [...COMMON, ...(OPTIONS[ask.resource as Resource] ?? [])];
  for (const name of ask.options.keys()) {
    if (!known.includes(name)) throw new Refusal(400, "109", `${ask.resource} has no option "${name}".`);
  }
}
