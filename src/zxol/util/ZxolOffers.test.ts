import { TEntitlement } from "store/api/account/TEntitlement";
import type { ItemSession } from "store/api/account/profile/ItemSession";
import type { TOfferRights } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { expect, test } from "vitest";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { ZxolOfferRightsGrouper } from "zxol/common/ZxolOfferRightsGrouper";
import { type EntitlementRecord, ZxolEntitlements } from "zxol/util/ZxolEntitlements";
import { type OfferRecord, ZxolOffers } from "zxol/util/ZxolOffers";

const item = new TItem({ AccessEntitlementScopeIds: ["film"] });
const record: OfferRecord = {
  Id: "1",
  OwnershipType: "Rent",
  DeliveryType: "StreamOrDownload",
  FileType: "HD-720",
  Price: 3.99,
  Currency: "usd",
  Start: "2024-01-01T00:00:00Z",
  End: "2034-01-01T00:00:00Z",
  MaxPlayCount: 0,
  MaxRentalDuration: 2880,
};
const offer = (change: Partial<OfferRecord>, model = new RightsModel()) =>
  ZxolOffers.createOffer(item, { ...record, ...change }, model);
const describe = (rights: TOfferRights) =>
  [rights.ownership, rights.format, ...rights.delivery, rights.entitled].map(String).join(" ");

test.each([
  [{}, "Rent HD720 Stream Download false"],
  [{ Price: 0 }, "Rent HD720 Stream Download true"],
  [{ Price: "0.00" }, "Rent HD720 Stream Download true"],
  [{ OwnershipType: "Own", DeliveryType: "SteamOrDownload" }, "Buy HD720 Stream Download false"],
  [{ OwnershipType: "Free", FileType: "external" }, "Free HD Stream Download true"],
  [{ OwnershipType: "constructor", DeliveryType: "Progressive", FileType: "4K" }, "None SD false"],
])("reads an offer with %o", (change, expected) => {
  expect(describe(offer(change))).toBe(expected);
});

test("prices an offer, and tells its terms", () => {
  expect(offer({ SubscriptionCode: "gold" })).toMatchObject({
    displayPrice: "$3.99",
    description: "Offer: Rent, StreamOrDownload[HD-720] for $3.99. Available under the subscription: gold",
    maxPlays: -1,
    rentalPeriod: 2880,
    playbackPeriod: null,
  });
  expect(offer({ Currency: "chf" }).displayPrice).toBe("CHF 3.99");
  expect(offer({ Currency: null }).displayPrice).toBe("3.99");
  const { Price: _unknown, ...unpriced } = record;
  expect(ZxolOffers.createOffer(item, unpriced, new RightsModel())).toMatchObject({
    displayPrice: "$0.00",
    entitled: false,
  });
});

test.each([
  [{ EntitlementStatus: 1, MaxPlayCount: 5, PlayCount: 2 }, [true, true, 2, 0]],
  [{ EntitlementStatus: 0, MaxDownloadCount: 3, RemainingDownloads: "1" }, [true, false, 0, 2]],
  [{ EntitlementStatus: 4, ActivationDate: "soon" }, [false, false, 0, 0]],
])("reads an entitlement with %o", (record, expected) => {
  const entitlement = ZxolEntitlements.mergeEntitlements(record, new TEntitlement());
  const { entitled, initiated, numPlays, numDownloads } = entitlement;
  expect([entitled, initiated, numPlays, numDownloads]).toEqual(expected);
});

test("groups what a viewer can do with an item", () => {
  const model = new RightsModel();
  const right: EntitlementRecord = { ...record, EntitlementScopeIds: ["film"], EntitlementStatus: 0 };
  const grouper = new ZxolOfferRightsGrouper();
  const groups = (...offers: Partial<OfferRecord>[]) => {
    const item = new TItem(null, "", "", {
      entitlements: [...model.userEntitlements.values()],
    } as ItemSession);
    item.offers = offers.map((change) => offer(change));
    return grouper.groupOfferRightsByTypeAndFormat(item).map(({ type }) => type.name);
  };
  expect(groups({ OwnershipType: "Free", FileType: "SD" }, { OwnershipType: "Buy" })).toEqual([
    "Play",
    "Buy",
  ]);
  expect(groups({ FileType: "HD-1080" })).toEqual(["Rent"]);
  const future = "2033-01-01T00:00:00Z";
  expect(groups({ OwnershipType: "Free", Start: future }, { OwnershipType: "Buy" })).toEqual(["Buy"]);
  expect(groups({ Start: future }, { OwnershipType: "Buy", End: "2025-01-01T00:00:00Z" })).toEqual([]);

  model.addEntitlement(ZxolEntitlements.createEntitlement(right));
  expect(groups({ FileType: "HD-1080" })).toEqual(["Play"]);
});
