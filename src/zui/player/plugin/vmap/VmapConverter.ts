import type { VastError } from "vast/VastError";
import { type AdBreak, BreakType, type Vmap } from "vmap/data/Vmap";
import { VmapError } from "vmap/VmapError";
import { type EnumValue, isOf } from "zcore/Enum";
import { set } from "zcore/set";
import { MediaType, TMedia } from "zui/player/media/TMedia";
import { trackBreak } from "zui/player/plugin/vast/tracking";
import { toPlayerError } from "zui/player/plugin/vast/VastConverter";
import { errorCalls, VastResolver } from "zui/player/plugin/vast/VastResolver";

/** Makes the resolver that finds the ads at an address. */
export type FindAds = (uri: string) => VastResolver;

/** The least seconds from a break to its repetition. */
const LEAST_INTERVAL = 1;

/** Puts the breaks into the film. Their places in percent, and how often they repeat, follow from its length. */
export function addBreaks(vmap: Vmap, film: TMedia, findAds: FindAds): void {
  const duration = Math.max(0, film.duration ?? 0);
  const groups: TMedia[][] = [];
  const place = (media: TMedia) => {
    const last = groups.at(-1);
    if (last?.[0]!.startTime === media.startTime) last!.push(media);
    else groups.push([media]);
  };
  for (const adBreak of vmap.adBreaks) {
    const start = startOf(adBreak, duration);
    const media = toMedia(adBreak, start, vmap, film, findAds);
    if (!isSupported(adBreak.type)) continue;
    place(media);
    const interval = adBreak.repeatAfter ?? 0;
    if (start === null || start < 0 || interval < LEAST_INTERVAL) continue;
    for (let time = start + interval; time < duration; time += interval)
      place(toMedia(adBreak, time, vmap, film, findAds));
  }
  for (const group of groups) {
    const media = group.length > 1 ? toGroup(group) : group[0]!;
    if (media.startTime === 0) film.insert(media, placeBefore(film));
    else film.add(media);
  }
}

function startOf({ timeOffset }: AdBreak, duration: number): number | null {
  switch (timeOffset?.name) {
    case "Start":
      return 0;
    case "End":
      return -1;
    case "Time":
      return timeOffset.seconds;
    case "Percentage":
      return Math.floor((duration * timeOffset.percent) / 100);
    default:
      return null;
  }
}

function isSupported(type: EnumValue | null): boolean {
  if (!isOf(BreakType, type)) return false;
  return type.name === "Complex" ? type.types.some(isSupported) : type === BreakType.Linear;
}

function toMedia(
  adBreak: AdBreak,
  startTime: number | null,
  { uri }: Vmap,
  film: TMedia,
  findAds: FindAds,
): TMedia {
  const { id, adSource, errors, trackingEvents, type } = adBreak;
  const media = set(new TMedia(adBreak, id), { type: MediaType.AdBreak, required: true, startTime });
  const reject = (error: VastError) => {
    film.errors.push(set(toPlayerError(error), { trackingData: errorCalls(errors, error) }));
  };
  const about = `vmap adBreak ${id ?? ""}`;
  const resolver = adSource?.vast
    ? new VastResolver(adSource.vast)
    : adSource?.uri
      ? findAds(adSource.uri)
      : null;
  if (resolver) {
    resolver.followRedirects = adSource?.followRedirects !== false;
    resolver.errorEvents = errors;
    media.resolve = resolver;
  } else
    reject(set(new VmapError(1004, about), { uri: `Unsupported VMAP adSource property in ${uri ?? ""}` }));
  trackBreak(media, trackingEvents);
  if (!isSupported(type))
    reject(set(new VmapError(1003, about), { uri: `${type?.name ?? ""} in ${uri ?? ""}` }));
  return media;
}

function toGroup(breaks: readonly TMedia[]): TMedia {
  const { startTime } = breaks[0]!;
  const group = set(new TMedia(), { type: MediaType.AdBreak, required: true, startTime });
  for (const media of breaks) group.add(set(media, { startTime: 0 }));
  return group;
}

/** Index for a new break before the film: before other media, and before the last break that is there already. */
function placeBefore({ preRolls }: TMedia): number {
  const other = preRolls.findIndex(({ type, raw }) => type !== MediaType.AdBreak || raw === null);
  return other >= 0 ? other : Math.max(0, preRolls.length - 1);
}
