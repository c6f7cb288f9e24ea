import type { Results } from "odata/JsonTranscoder";
import { Query, quote } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";
import { LoadItemsCommandBase } from "zxol/catalogue/category/LoadItemsCommandBase";
import { typeNamed } from "zxol/catalogue/category/LoadItemListDetailsCommand";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";

const FIELDS =
  "Metadata,Images,Ratings,Id,Title,AccessEntitlementScopeIds,ShortDescription,ItemType,ParentId,CreatedDate," +
  "AverageUserRating,Badges";

interface Recommendation {
  readonly Item?: ItemRecord;
}

/** Loads recommendations for the item whose record the category holds. */
export class LoadItemRecsCommand extends LoadItemsCommandBase<Recommendation> {
  protected override readonly includeInlineCount = false;

  private get target(): ItemRecord {
    return this.category.native as ItemRecord;
  }

  override execute(): void {
    this.category.filters.enabled = false;
    super.execute();
  }

  protected buildQuery(): Query {
    const { Id, ItemType: kind } = this.target;
    return Query.on("RecommendedItems")
      .filter(`(TargetItemId eq ${quote(Id)}) and (TargetItemType eq ${quote(kind)})`)
      .select(FIELDS.replace(/(^|,)/g, "$1Item/"))
      .expand("Item,Item/Metadata,Item/Images,Item/Ratings")
      .orderBy("Item/Title");
  }

  protected override getItems(entries: readonly Recommendation[]): readonly (ItemRecord | undefined)[] {
    return entries.map(({ Item }) => Item);
  }

  protected override loadCompleted(answer: Results<Recommendation>): void {
    const { category, target } = this;
    if (category.itemType === ItemType.Unknown)
      category.itemType = typeNamed(target.ItemType) ?? ItemType.Unknown;
    super.loadCompleted(answer);
  }
}
