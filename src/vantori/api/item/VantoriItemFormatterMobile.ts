import { ItemFormatterImpl, rows, type Metadata } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TShow } from "store/api/item/TShow";
import { Strings } from "zcore/util/Strings";

/** The product's way to sum up an item: shorter, for both builds. */
export class VantoriItemFormatterMobile extends ItemFormatterImpl {
  override formatSummaryMetadata(item: TItem | null, separator = "  "): string {
    if (item instanceof TEpisode) return Strings.escapeHtml(item.episodeTitle ?? "");
    if (item instanceof TShow) {
      const { seasonCount, numChildren, numGrandchildren } = item;
      const fields = [];
      if (seasonCount) fields.push(Strings.pluralize(seasonCount, "Season"));
      if (numChildren && numGrandchildren) fields.push(Strings.pluralize(numGrandchildren, "Episode"));
      if (fields.length > 0) return fields.join(separator);
    }
    return super.formatSummaryMetadata(item, separator);
  }

  override formatDetailMetadataList(item: TItem | null): Metadata | null {
    if (!Items.isNotNull(item)) return null;
    return rows([
      ["Released", Items.hasReleaseYear(item) && item.releaseYear],
      ...this.sizeOf(item),
      ["Rating", item.classification?.title],
    ]);
  }
}
