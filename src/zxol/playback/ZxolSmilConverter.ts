import type { Smil } from "smil/Smil";
import { unescapeHTML } from "zcore/util/Strings";
import { MediaType, type ResolveMedia, type TMedia } from "zui/player/media/TMedia";
import { findElement, parseElement } from "zui/player/plugin/smil/SmilConverter";

/** Knows how to load the advertisements that a playlist only points to. An app that shows any maps one. */
export abstract class AdSchedules {
  /** The kind of ad server is in small letters, "" where the playlist doesn't say. */
  abstract resolverFor(url: string, adServer: string): ResolveMedia;
}

/** Puts the programme of a playlist into the node, with what is to be shown before and within it. */
export function addFeature(smil: Smil, root: TMedia, adSchedules: AdSchedules | null): TMedia {
  const feature = parseElement(findElement("Feature", smil.items), root);
  if (!feature) throw new Error("Feature element missing or invalid.");
  feature.type = MediaType.Feature;
  const preRoll = parseElement(findElement("Pre", smil.items), root);
  if (preRoll) feature.add(preRoll);
  const schedule = unescapeHTML(smil.meta.get("vmap") ?? "");
  const adServer = smil.meta.get("ad-server")?.toLowerCase() ?? "";
  if (schedule) feature.resolve = adSchedules?.resolverFor(schedule, adServer) ?? null;
  root.add(feature);
  return root;
}
