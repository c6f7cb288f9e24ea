import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { getListParameters } from "zxol/catalogue/category/ItemLists";
import type { PageEntryRecord } from "zxol/page/PageRecord";

/** What narrows a curated list, by its page entry. */
export function listParametersOf({ native }: TCategory): Map<string, string> {
  return getListParameters((native ?? {}) as Partial<PageEntryRecord>);
}

export function addListFilter(query: Query, category: TCategory): Query {
  const parameters = Array.from(listParametersOf(category), ([name, value]) => `${name}:${value}`);
  return parameters.length > 0 ? query.parameter("listFilter", parameters.join()) : query;
}
