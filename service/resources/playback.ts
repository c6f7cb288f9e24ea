import type { FileType, Item, MediaItem, PlaybackFile, WantedFile } from "../contract";
import type { Ask } from "../wire/Ask";
import { plainList } from "../wire/Listing";
import { refused, Refusal } from "../wire/Refusal";
import type { World } from "../World";
import type { Resources } from "./Resources";
import { rank, rightsTo } from "./rights";
import { allowed } from "./withItems";

export const playback = {
  "POST Items()/GetPlaybackFiles": (ask, world) => {
    const wanted = ask.need("FileType") satisfies Pick<WantedFile, "FileType">;
    return plainList(files(ask, world, wanted.FileType, ({ DeliveryType }) => DeliveryType !== "Download"));
  },

  "POST Items()/GetDownloadFile": (ask, world) => {
    const { FileType } = ask.need("FileType");
    return plainList(files(ask, world, FileType, ({ DeliveryType }) => DeliveryType !== "Stream"));
  },

  "POST Items()/DownloadCompleted": (ask, world) => {
    const account = world.account(ask, "Catalog");
    const [right] = rightsTo(account, titleOf(ask, world, ask.key()), world.now());
    if (!right) throw noRights();
    right.RemainingDownloads = Math.max(0, right.RemainingDownloads - 1);
    return null;
  },

  "GET SmilFile": (ask, world) => {
    const id = ask.literal("itemId") ?? "";
    const item = titleOf(ask, world, id);
    if (ask.bearer === undefined) checkFree(item, world.now());
    else {
      const { account } = world.profile(ask, "Catalog");
      if (!isFree(item, world.now()) && !rightsTo(account, item, world.now()).length) throw noRights();
    }
    const { playback } = world.switches.settings;
    const source = `${ask.home}/films/${encodeURIComponent(id)}?mode=${playback}`;
    return {
      Id: id,
      SmilFile: smil(source, playback === "no-feature" ? "Interval" : "Feature", item.Title, ask.home),
    };
  },

  "GET ResolveManifest": (ask, world) => {
    if (!ask.literal("mpxManifestUrl")?.startsWith(`${ask.home}/films/`)) throw refused.missing("such film");
    return world.switches.settings.playback === "no-manifest" ? {} : { Url: `${ask.home}/clip.webm` };
  },

  "POST Items()/AuthorizePlayback": (ask, world) => {
    const { account, profile } = world.profile(ask, "Catalog");
    const item = titleOf(ask, world, ask.key());
    const rights = rightsTo(account, item, world.now());
    if (!isFree(item, world.now()) && !rights.length) throw noRights();
    const session = { Id: world.newId("playback"), SystemCheck: world.newId("check") };
    world.playing.set(session.Id, { check: session.SystemCheck, profileId: profile.Id });
    return session;
  },

  "POST Items()/HeartbeatFunction": (ask, world) => {
    const { account, profile } = world.profile(ask, "Catalog");
    const item = titleOf(ask, world, ask.key());
    if (!isFree(item, world.now()) && !rightsTo(account, item, world.now()).length) {
      throw new Refusal(403, "8007", "The rights have run out.");
    }
    const session = world.playing.get(ask.text("Id") ?? "");
    if (session?.profileId !== profile.Id || session.check !== ask.text("SystemCheck")) {
      throw new Refusal(403, "8008", "This playback has ended.");
    }
    session.check = world.newId("check");
    return { SystemCheck: session.check };
  },
} satisfies Partial<Resources>;

/** What the region check reads at the film's own address. */
export function regionCheck(options: URLSearchParams): string {
  return options.get("mode") === "region-refused"
    ? smilDocument(
        '<ref src="sorry.txt" title="Not here" abstract="This title cannot be accessed from your location."/>',
      )
    : smilDocument('<video src="clip.webm"/>');
}

function files(
  ask: Ask,
  world: World,
  format: string,
  delivered: (media: MediaItem) => boolean,
): PlaybackFile[] {
  const item = titleOf(ask, world, ask.key());
  const now = world.now();
  let best = rank(format);
  if (best < 0) throw refused.invalid({ Property: "FileType", Rule: "Pattern" });
  if (ask.bearer === undefined) checkFree(item, now);
  else {
    const rights = rightsTo(world.account(ask, "Catalog"), item, now);
    if (!isFree(item, now)) {
      if (!rights.length) throw noRights();
      best = Math.min(best, Math.max(...rights.map(({ FileType }) => rank(FileType))));
    }
  }
  if (world.switches.settings.playback === "no-file") return [];
  return (item.MediaItems ?? [])
    .filter((media) => rank(media.FileType) <= best && delivered(media))
    .map(({ Duration: _duration, ContentId, ...media }) => ({
      ...media,
      Id: ContentId,
      Url: `${ask.home}/clip.webm`,
      Width: WIDTHS[media.FileType],
    }));
}

const WIDTHS: Record<FileType, number> = { SD: 854, "HD-720": 1280, "HD-1080": 1920 };

function titleOf(ask: Ask, world: World, id: string): Item {
  const item = world.catalogue.item(id);
  if (!item) throw refused.missing("such title");
  if (!allowed(ask, item)) throw refused.forbidden("The profile's limit keeps this title away.");
  return item;
}

function checkFree(item: Item, now: number): void {
  if (!isFree(item, now)) throw noRights();
}

function isFree({ ItemType, Offers = [] }: Item, now: number): boolean {
  return (
    ItemType === "trailer" ||
    Offers.some(
      ({ OwnershipType, Start, End }) =>
        OwnershipType === "Free" && Date.parse(Start) <= now && Date.parse(End) > now,
    )
  );
}

function noRights(): Refusal {
  return new Refusal(403, "3001", "There are no rights to play this title.");
}

function smil(source: string, id: string, title: string, home: string): string {
  const licence = `${home}/licence?film=1&amp;amp;key=2`;
  return smilDocument(
    `<video id="${id}" src="${markup(source)}" title="${markup(title)}">` +
      `<param name="licenseAcquisitionUrl" value="${licence}"/></video>`,
  );
}

function smilDocument(body: string): string {
  return `<smil><head/><body><seq>${body}</seq></body></smil>`;
}

function markup(text: string): string {
  return text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
}
