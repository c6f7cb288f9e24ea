/** A page as the service describes it. */
export interface PageRecord {
  /** As in the site map. */
  readonly Id: string;
  /** May hold parameters of the path: "{genre}". */
  readonly Name?: string;
  readonly PageModuleKey: string;
  readonly PageKey?: string;
  readonly ShowTitle?: boolean;
  readonly Blocks?: readonly { readonly Entries?: readonly PageEntryRecord[] }[];
}

export interface PageEntryRecord {
  /** May hold parameters, too. */
  readonly Name: string;
  readonly BlockEntryModuleKey?: string;
  readonly ShowTitle?: boolean;
  /** Where the entry's parameters come from: "FromPage", "Custom" or "None". */
  readonly ParameterType?: string;
  /** Each as "name:value". */
  readonly CustomParameters?: readonly string[];
  /** "Entitlements", "Bookmarks", "Watched", "FromPageParameter"; all others are lists of the editors. */
  readonly ItemListType?: string;
  readonly ItemListId?: string;
  /** "Default", "Custom" or "None". */
  readonly MorePageType?: string;
  /** As in the site map. */
  readonly CustomMorePageId?: string;
}
