import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { createPageParameters } from "zxol/page/createPageParameters";
import type { PageEntryRecord } from "zxol/page/PageRecord";

/**
 * What narrows the list of a page's entry: "genre" to "drama". The page builder has put there what comes from the
 * page's path, so the list stays the same wherever the user has gone since.
 */
export function getListParameters(entry: Partial<PageEntryRecord>): Map<string, string> {
  return createPageParameters(entry.ParameterType === "Custom" ? entry.CustomParameters : null);
}

/** What narrows a curated list, by its page entry. */
export function listParametersOf({ native }: TCategory): Map<string, string> {
  return getListParameters((native ?? {}) as Partial<PageEntryRecord>);
}

export function addListFilter(query: Query, category: TCategory): Query {
  const parameters = Array.from(listParametersOf(category), ([name, value]) => `${name}:${value}`);
  return parameters.length > 0 ? query.parameter("listFilter", parameters.join()) : query;
}
