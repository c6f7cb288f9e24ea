import { type Query, quote } from "odata/Query";
import type { TCredit } from "store/api/item/TCredit";
import { itemsQuery, ofType } from "zxol/catalogue/category/itemsQuery";
import { LoadItemsCommandBase } from "zxol/catalogue/category/LoadItemsCommandBase";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";

export class LoadItemsFromCreditCommand extends LoadItemsCommandBase {
  protected buildQuery(): Query {
    const { native, itemType, filters } = this.category;
    const filter = FilterFormatter.getFiltersValue(filters, isCredited((native as TCredit).name));
    return itemsQuery("Items", {
      filter: [filter, ...ofType(itemType)].join(" and "),
      order: FilterFormatter.getOrderByValue(filters),
      itemType,
    });
  }
}

/** The condition for what a person had a part in. */
export function isCredited(name: string): string {
  return `Metadata/Credits/any(c: tolower(c/Name) eq ${quote(name.toLowerCase())})`;
}
