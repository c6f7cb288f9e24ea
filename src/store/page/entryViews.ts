import type { PageEntryType } from "store/api/page/PageEntryType";
import { HiddenPageEntryView } from "store/page/entry/common/HiddenPageEntryView";
import type { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";

type EntryView = new () => PageEntryViewBase;

/** The views of a page's entries, by the names of their kinds; the product's own by the names it gives them. */
const entryViews: Partial<Record<PageEntryType["name"], EntryView>> = {};
const customEntryViews: Partial<Record<string, EntryView>> = {};

/** Entries of other kinds take no room. */
export function entryViewOf(type: PageEntryType | null): EntryView {
  const view = type?.name === "Custom" ? customEntryViews[type.custom] : type && entryViews[type.name];
  return view ?? HiddenPageEntryView;
}
