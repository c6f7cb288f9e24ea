import { Kind } from "../wire/Kind";

/*
 * What can be asked of each record by name. Two kinds of title may keep different things in their `Metadata`: those
 * are reached by `cast(Metadata,'…EpisodeMetadata')/EpisodeNumber`, and come with `Metadata` as a whole.
 */

const metadata = (kind: string) => `Norquill.Xol.Domain.Entities.${kind}Metadata`;

const METADATA = new Kind(
  "ReleaseYear Copyright Distributor ChildCount GrandChildCount AdvisoryText CaptionAvailability",
  {},
  { Credits: new Kind("Name Character Role") },
  {
    [metadata("Show")]: new Kind("AvailableSeasonCount"),
    [metadata("Season")]: new Kind("ShowId SeasonNumber AvailableEpisodeCount"),
    [metadata("Episode")]: new Kind(
      "ShowId SeasonId SeasonNumber EpisodeNumber EpisodeTitle FirstBroadcastDate",
    ),
    [metadata("Link")]: new Kind("PageId Parameters ExternalUrl"),
    [metadata("Article")]: new Kind("Text"),
    [metadata("Rating")]: new Kind("System SystemCode Level"),
  },
);

const RIGHTS =
  "Id OwnershipType DeliveryType FileType MaxPlayCount MaxDownloadCount MaxRentalDuration MaxPlayPeriod PlaybackDeviceTypes";
const exclusions = { ExclusionRules: new Kind("Description PlaybackDeviceTypeCode ExcludeFileTypeCode") };
const OFFER = new Kind(`${RIGHTS} OfferName Price Currency Start End SubscriptionCode`, {}, exclusions);

const RATING = new Kind("Id System Level");
const IMAGE = new Kind("Id ImageClass");
const MEDIA = new Kind(
  "ContentId Name Duration LanguageCode Channels FileType DeliveryType Drm FileFormat FileSize Height",
);

const TITLE =
  "Id CustomId ItemType Title ShortTitle Tagline ShortDescription LongDescription ParentId CreatedDate " +
  "AverageUserRating Genres Keywords Categories Badges TitleGroupKey AccessEntitlementScopeIds";
const about = { Metadata: METADATA, Images: IMAGE, Ratings: RATING, Offers: OFFER };
const media = { MediaItems: MEDIA };

export const ITEM = new Kind(TITLE, { ...about, Trailers: new Kind(TITLE, about, media) }, media);
export const ITEM_LIST = new Kind("Id Name ListType ShortDescription LongDescription", { Images: IMAGE });
export const RECOMMENDATION = new Kind("TargetItemId TargetItemType", { Item: ITEM });
export const SEARCH_TERM = new Kind(
  "TermType Term ItemId CreatedDate ReleaseYear Relevance ResultCount",
  {},
  { Ratings: RATING },
);

export const CONFIGURATION = new Kind(
  "InternalVersion MaxDevicesPerUserAccount MaxRegistrationsPerMonth MaxDeregistrationsPerMonth PeriodDays " +
    "HeartbeatFrequency ResumePointRecordEnd",
);

const MARK = "Id ItemId ItemType CreatedDate ModifiedDate";
export const BOOKMARK = new Kind(MARK, { Item: ITEM });
export const RESUME_POINT = new Kind(`${MARK} Position`, { Item: ITEM });
export const ENTITLEMENT = new Kind(
  `${RIGHTS} ${MARK} EntitlementScopeIds EntitlementStatus ActivationDate ExpirationDate PlayCount RemainingDownloads`,
  { Item: ITEM },
  exclusions,
);

export const DEVICE = new Kind("Id Label DeviceTypeId SerialNumber RegistrationDate DeregistrationDate");

const INSTRUMENT = new Kind("Id Description Balance UserProfileId");
export const PURCHASE = new Kind(
  "Id AuthorisationDate Total OwnershipType FileType",
  {},
  { Items: new Kind("Id ItemName ItemId OwnershipType FileType") },
);

export const PROFILE = new Kind(
  "Id IsActive IsLockedOut FirstName LastName Email Gender HasPinCode FilterRatingRestrictions " +
    "GuardRatingRestrictions EnableContentSharing EnablePurchase EnableAccountPaymentInstruments Birthday " +
    "SendMarketingMaterial",
  {
    Bookmarks: BOOKMARK,
    ResumePoints: RESUME_POINT,
    UserRatings: new Kind("ItemId Value"),
    PaymentInstruments: INSTRUMENT,
    Purchases: PURCHASE,
  },
);
export const ACCOUNT = new Kind(
  "PrimaryUserProfileId DefaultPaymentInstrumentId TrackUsage",
  { UserProfiles: PROFILE, Address: new Kind("AddressLine1 AddressLine2 City Country Postcode State") },
  { SubscriptionMemberships: new Kind("SubscriptionId Code Start End") },
);
