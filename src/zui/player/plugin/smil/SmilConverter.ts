import {
  type ElementBase,
  GroupBase,
  Media,
  MediaType as SmilType,
  Par,
  Seq,
  Switch,
} from "smil/data/elements";
import type { Smil } from "smil/Smil";
import { filterItems } from "smil/util/ElementTests";
import { set } from "zcore/set";
import { MediaType, TMedia } from "zui/player/media/TMedia";
import { TPlayerError } from "zui/player/TPlayerError";

/** Puts all of a playlist into the node. */
export function toMedia(smil: Smil, node = new TMedia(smil)): TMedia {
  for (const element of smil.items) {
    const media = parseElement(element, node);
    if (media) node.add(media);
  }
  return node;
}

/** The first element with that id, at any depth. */
export function findElement(id: string, items: readonly ElementBase[]): ElementBase | null {
  for (const item of items) {
    const found = item.id === id ? item : item instanceof GroupBase ? findElement(id, item.items) : null;
    if (found) return found;
  }
  return null;
}

/** The media to play for the element; null where the player can't play it, and the node's errors say why. */
export function parseElement(element: ElementBase | null, node: TMedia): TMedia | null {
  if (!element) return null;
  if (element instanceof Media) return parseMedia(element, node);
  if (element instanceof Switch) return parseElement(filterItems(element.items)[0] ?? null, node);
  if (element instanceof Seq) {
    const { items } = element;
    if (items.length < 2) return parseElement(items[0] ?? null, node);
    const sequence = new TMedia();
    for (const item of items) {
      const media = parseElement(item, node);
      if (media) sequence.add(media);
    }
    return sequence;
  }
  reject(
    node,
    `SMIL element not supported in player (smil.data.${element instanceof Par ? "Par" : "Excl"}).`,
  );
  return null;
}

function parseMedia(element: Media, node: TMedia): TMedia | null {
  const { type, id, title, src: url, dur: duration, min: minDuration } = element;
  if (type !== SmilType.Video && type !== SmilType.Img) {
    reject(node, `SMIL media type not supported in player (${type.name}).`);
    return null;
  }
  const media = set(new TMedia(element, id, title), { url, duration, minDuration });
  media.type = type === SmilType.Video ? MediaType.Video : MediaType.Image;
  for (const { name, value } of element.params) media.params.set(name ?? "", value ?? "");
  return media;
}

function reject(node: TMedia, info: string): void {
  node.errors.push(set(new TPlayerError(false), { info }));
}
