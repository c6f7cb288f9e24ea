import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { createPageParameters } from "zxol/page/createPageParameters";
import type { PageEntryRecord } from "zxol/page/PageRecord";

/**
 * The parameters that narrow the list of a page's entry: "genre" to "drama". The page builder has copied those of the
 * page's path into the entry, so the list stays the same when the user moves on.
 */
export function getListParameters(entry: Partial<PageEntryRecord>): Map<string, string> {
  return createPageParameters(entry.ParameterType === "Custom" ? entry.CustomParameters : null);
}

/** The parameters that narrow a curated list, from its page entry. */
export function listParametersOf({ native }: TCategory): Map<string, string> {
  return getListParameters((native ?? {}) as Partial<PageEntryRecord>);
}

export function addListFilter(query: Query, category: TCategory): Query {
  const parameters = Array.from(listParametersOf(category), ([name, value]) => `${name}:${value}`);
  return parameters.length > 0 ? query.parameter("listFilter", parameters.join()) : query;
}
