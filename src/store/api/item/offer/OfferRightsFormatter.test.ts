import { TEntitlement } from "store/api/account/TEntitlement";
import type { ItemSession } from "store/api/account/profile/ItemSession";
import { OfferRightsFormatterImpl } from "store/api/item/offer/OfferRightsFormatter";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferFormat, OfferOwnership } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { expect, test } from "vitest";
import { set } from "zcore/set";

const formatter = new OfferRightsFormatterImpl();
const { Stream, Progressive, Download } = OfferDelivery;
const { Free, Rent, Buy } = OfferOwnership;
const DAY = 86_400_000;
const inDays = (days: number) => new Date(Date.now() + days * DAY);
const entitlement = (fields: Partial<TEntitlement>) => set(new TEntitlement(), fields);

test.each([
  [
    { ownership: Rent, rentalPeriod: 2880, playbackPeriod: 2880, maxPlays: 3 },
    [
      "2 days to start watching",
      "48 hours to watch after first play",
      "Can be streamed up to 3 times within the rental playback period",
    ],
  ],
  [
    { ownership: Rent, rentalPeriod: 600, maxPlays: 1 },
    ["Less than a day to start watching", "Can be streamed once only"],
  ],
  [
    { ownership: Buy, delivery: [Stream, Progressive, Download], maxPlays: 3 },
    ["Stream to any device", "Download to iOS/Android"],
  ],
])("inclusions %#", (fields, lines) => {
  expect(formatter.getOfferInclusions(set(new TOffer(), fields))).toEqual(lines);
});

test("ownership with the formats it comes in", () => {
  const owned = entitlement({ ownership: Buy, format: OfferFormat.HD });
  const text = (hasHD: boolean, hasSD: boolean) =>
    formatter.getOfferOwnershipOrAvailabilityWithDefinitions(owned, { hasHD, hasSD });
  expect([text(true, true), text(true, false), text(false, true)]).toEqual([
    "Owned in HD and SD.",
    "Owned in HD.",
    "Owned.",
  ]);
});

test.each([
  [
    "a rental not started",
    { expirationDate: inDays(2.5) },
    "You have 2 days left to start your rental period.",
  ],
  ["a rental never started", { expirationDate: new Date(2020, 2, 5) }, "Expired on 05/03/20"],
  [
    "a rental under way",
    { initiated: true, expirationDate: inDays(3.5), delivery: [Stream], maxPlays: 5, numPlays: 3 },
    "Expires in 3 days. Can be streamed 2 more times.",
  ],
  [
    "a rental used up",
    { initiated: true, expirationDate: inDays(3.5), maxPlays: 5, numPlays: 5 },
    "Expired. You have exceeded the maximum playback limit of 5 viewings.",
  ],
  [
    "a rental for one evening",
    { initiated: true, expirationDate: inDays(3.5), maxPlays: 1, numPlays: 1 },
    "Expired. You have exceeded the maximum playback limit of 1 viewing.",
  ],
])("expiry of %s", (_, fields, text) => {
  expect(formatter.getOfferRightsExpiry(entitlement({ ownership: Rent, ...fields }), TItem.NULL)).toBe(text);
});

test.each([
  [inDays(3.5), "Expires in 3 Days"],
  [inDays(-1), "Expired"],
  [null, ""],
])("expiry of a free offer that ends %s", (endDate, text) => {
  const offer = set(new TOffer(), { ownership: Free, entitled: true, endDate });
  const item = new TItem();
  item.session = { getBestEntitledRights: () => offer } as unknown as ItemSession;
  expect(formatter.getOfferRightsExpiry(offer, item)).toBe(text);
});
