import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TMovie } from "store/api/item/TMovie";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { TTrailer } from "store/api/item/TTrailer";
import { joinFilled } from "zcore/util/Strings";

/** A hero's title, as in "Nightfall S2 E5". What is not known yet is left out. */
export function formatHeroTitle(item: TItem): string {
  if (item instanceof TMovie || item instanceof TShow || item instanceof TTrailer) return item.title;
  if (item instanceof TSeason) return joinFilled([item.parent?.title, numbered("S", item.seasonNumber)], " ");
  if (!(item instanceof TEpisode)) return "";
  const season = item.parent instanceof TSeason ? formatHeroTitle(item.parent) : "";
  return joinFilled([season, numbered("E", item.episodeNumber)], " ");
}

/** The facts below a hero's title, as in "13 Episodes | M | 2014 | Action, Drama". */
export function formatHeroMetadata(item: TItem): string {
  const isShow = item instanceof TShow;
  if (!isShow && !(item instanceof TSeason || item instanceof TEpisode || item instanceof TMovie)) return "";
  const parts = [
    ItemFormatter.formatSummaryChildren(item),
    isShow ? "" : item.classification?.title,
    isShow ? "" : Items.releaseYearOf(item),
    ItemFormatter.formatGenres(item, 2),
  ];
  return joinFilled(parts, " | ");
}

function numbered(letter: string, number: number | null): string {
  return number === null ? "" : `${letter}${number}`;
}
