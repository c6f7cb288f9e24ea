import { ItemFormatterImpl, type Detail } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TShow } from "store/api/item/TShow";
import { counted } from "zcore/util/Strings";
import { escapeMarkup } from "zui/display/markup";

/** Says less of shows and episodes than the store does. */
export class VantoriItemFormatterMobile extends ItemFormatterImpl {
  override formatSummaryMetadata(item: TItem | null | undefined, separator = "  "): string {
    if (item instanceof TEpisode)
      return item.episodeTitle === item.title ? "" : escapeMarkup(item.episodeTitle ?? "");
    const size = item instanceof TShow ? sizeOf(item) : [];
    return size.length > 0 ? size.join(separator) : super.formatSummaryMetadata(item, separator);
  }

  override formatDetailMetadataList(item: TItem | null | undefined): Detail[] {
    if (Items.isNull(item)) return [];
    return [...this.releaseDetail(item), ...this.sizeDetails(item), ...this.ratingDetail(item)];
  }
}

function sizeOf({ seasonCount, numChildren, numGrandchildren }: TShow): string[] {
  const sizes = [];
  if (seasonCount) sizes.push(counted(seasonCount, "Season"));
  if (numChildren && numGrandchildren) sizes.push(counted(numGrandchildren, "Episode"));
  return sizes;
}
