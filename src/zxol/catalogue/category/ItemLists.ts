import { createPageParameters } from "zxol/page/createPageParameters";
import type { PageEntryRecord } from "zxol/page/PageRecord";

/**
 * What narrows the list of a page's entry: "genre" to "drama". The page builder has put there what comes from the
 * page's path, so the list stays the same wherever the user has gone since.
 */
export function getListParameters(entry: Partial<PageEntryRecord>): Map<string, string> {
  return createPageParameters(entry.ParameterType === "Custom" ? entry.CustomParameters : null);
}
