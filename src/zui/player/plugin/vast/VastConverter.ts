import { trackingAddress } from "vast/builder/addresses";
import type { Ad } from "vast/data/ads";
import { DeliveryType, type Linear, type MediaFile as AdFile } from "vast/data/creatives";
import type { TTrackingEvent } from "vast/data/tracking";
import type { Vast } from "vast/Vast";
import { VastError } from "vast/VastError";
import { AdBreak } from "vmap/data/Vmap";
import { Exception } from "zcore/exception/Exception";
import { set } from "zcore/set";
import { MediaFile } from "zui/player/media/MediaFile";
import { MediaType, TMedia } from "zui/player/media/TMedia";
import { toNonLinear } from "zui/player/plugin/vast/icons";
import { trackFilm } from "zui/player/plugin/vast/tracking";
import { TPlayerError } from "zui/player/TPlayerError";
import { MediaFiles } from "zui/player/util/MediaFiles";
import { isImageType } from "zui/player/util/MimeTypes";

/** Adds the ads to their break, and what is wrong with them to its errors. */
export function addAds({ adPod, adBuffet, errors }: Vast, node: TMedia): void {
  for (const { error, trackingEvents } of errors) node.errors.push(toPlayerError(error, trackingEvents));
  const isMultiple = !(node.raw instanceof AdBreak) || node.raw.adSource?.allowMultipleAds !== false;
  const convert = (ads: readonly Ad[]) => ads.flatMap((ad) => toMedia(ad, node) ?? []);
  const ads = convert(isMultiple ? adPod : adBuffet).slice(0, isMultiple ? Infinity : 1);
  if (ads.length === 0) ads.push(...convert(isMultiple ? adBuffet : adPod).slice(0, 1));
  for (const ad of ads) node.add(ad);
  if (ads.length === 0 && node.errors.length === 0) node.errors.push(toPlayerError(new VastError(400)));
}

function toMedia({ id, inLine }: Ad, node: TMedia): TMedia | null {
  if (!inLine) return null;
  try {
    const films = inLine.creatives.flatMap(({ linear }) => (linear ? [toFilm(linear)] : []));
    if (films.length === 0 && inLine.creatives.length > 0) throw new VastError(200);
    const film = films.at(-1) ?? null;
    if (film) film.id = id;
    return film;
  } catch (error) {
    node.errors.push(toPlayerError(toVastError(error), inLine.errors));
    return null;
  }
}

function toFilm(linear: Linear): TMedia {
  if (linear.mediaFiles.length === 0) throw new VastError(400);
  const files = MediaFiles.filterAndSort(linear.mediaFiles.filter(({ uri }) => uri).map(toFile));
  if (files.length === 0) throw new VastError(403);
  const media = set(new TMedia(linear, null, "Advertisement"), {
    type: isImageType(files.at(-1)!.mimeType!) ? MediaType.Image : MediaType.Video,
    duration: linear.duration,
    minDuration: linear.skippable ? linear.skipDuration : null,
    required: true,
    clickThrough: linear.clickThrough?.uri ?? null,
  });
  media.files.push(...files);
  const icons = linear.icons.map(toNonLinear).sort((a, b) => b.nonLinearType.index - a.nonLinearType.index);
  for (const icon of icons) {
    const isShown = icon.nonLinearType.name !== "None" && icon.nonLinearType.name !== "Unsupported";
    if (isShown && !media.nonLinearResources.has(icon.id ?? ""))
      media.nonLinearResources.set(icon.id ?? "", icon);
  }
  trackFilm(media, linear.trackingEvents);
  return media;
}

function toFile({
  uri,
  id,
  type,
  width,
  height,
  delivery,
  bitrate,
  minBitrate,
  maxBitrate,
}: AdFile): MediaFile {
  const file = set(new MediaFile(uri, id), {
    mimeType: type,
    width,
    height,
    minBitrate: minBitrate ?? bitrate,
    maxBitrate: maxBitrate ?? bitrate,
  });
  file.isStreaming = delivery === DeliveryType.Streaming || file.isAdaptive;
  return file;
}

/** Makes an ad's error one of the player's, with the addresses of `events` to call for it. */
export function toPlayerError(error: VastError, events: readonly TTrackingEvent[] = []): TPlayerError {
  const { code, info } = error;
  const values = { errorCode: code, errorMessage: info };
  const trackingData = events
    .filter(({ uri }) => uri)
    .map(({ uri }) => ({ id: "vast-error", url: trackingAddress(uri, values) }));
  return set(new TPlayerError(false), { code, info, data: error, trackingData });
}

function toVastError(error: unknown): VastError {
  return error instanceof VastError ? error : new VastError(900, null, Exception.getMessage(error));
}
