import type { OfferRecord } from "zxol/util/ZxolOffers";

/** An item as the service sends it. Each request selects some of the fields. */
export interface ItemRecord {
  readonly Id: string;
  readonly ItemType: string;
  readonly Title?: string;
  readonly CreatedDate?: string;
  readonly ShortTitle?: string;
  readonly Tagline?: string;
  readonly ShortDescription?: string;
  readonly LongDescription?: string;
  readonly AverageUserRating?: number;
  readonly Genres?: string[];
  readonly Badges?: string[];
  readonly ParentId?: string;
  readonly AccessEntitlementScopeIds?: readonly string[];
  readonly Ratings?: readonly { readonly Id: string; readonly System: string }[];
  readonly Images?: readonly { readonly Id: string; readonly ImageClass: string }[];
  readonly Offers?: readonly OfferRecord[];
  readonly MediaItems?: readonly MediaRecord[];
  readonly Trailers?: readonly ItemRecord[];
  readonly Metadata?: MetadataRecord;
}

export interface MediaRecord {
  /** In seconds. */
  readonly Duration?: number | string;
  readonly LanguageCode?: string;
  readonly Channels?: number;
  readonly ContentId?: string;
  readonly Name?: string;
  readonly FileType?: string;
  readonly FileFormat?: string;
  readonly FileSize?: number;
  readonly Height?: number;
  readonly DeliveryType?: string;
  readonly Drm?: string;
}

/** The fields that only some kinds of items have. */
export interface MetadataRecord {
  readonly ReleaseYear?: string | number;
  readonly Copyright?: string;
  readonly Distributor?: string;
  readonly ChildCount?: number;
  readonly GrandChildCount?: number;
  readonly FirstBroadcastDate?: string;
  readonly AdvisoryText?: string;
  readonly CaptionAvailability?: boolean;
  readonly Credits?: readonly CreditRecord[];
  readonly ShowId?: string;
  readonly SeasonId?: string;
  readonly SeasonNumber?: number;
  readonly AvailableSeasonCount?: number;
  readonly AvailableEpisodeCount?: number;
  readonly EpisodeTitle?: string;
  readonly EpisodeNumber?: number;
  /** Where a link leads: to a page, with "name:value" for each parameter of its path, or to an address. */
  readonly PageId?: string;
  readonly Parameters?: readonly string[];
  readonly ExternalUrl?: string;
  /** The text of an article. */
  readonly Text?: string;
}

export interface CreditRecord {
  readonly Name: string;
  readonly Character?: string;
  readonly Role?: string;
}
