import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import { escapeMarkup } from "zui/display/markup";

/** Says that what was bought can be watched. */
export function readyText(item: TItem): string {
  return `${escapeMarkup(ItemFormatter.formatTitleShort(item) || item.title)} is ready to watch.`;
}
