/*
 * Builds the accounts that exist when the service starts, each with the traits that its guide
 * entry describes. An inner helper makes an open account with one filled-in profile; a Shelf then
 * adds subscriptions, purchases, bookmarks and resume points, dated back from one `now`. Titles
 * are looked up in the catalogue, so an id or offer name that it lacks makes the whole build
 * throw. One running number serves purchases and marks alike, so their ids depend on the order of
 * the calls.
 */
import { SUBSCRIBED } from "../catalogue/buildCatalogue";
import type { Catalogue } from "../catalogue/Catalogue";
import { ratingsFrom, ratingsUpTo } from "../catalogue/ratings";
import type { Entitlement, Item } from "../contract";
import { entitle, purchaseOf } from "../resources/rights";
import { isoDate } from "../wire/isoDate";
import type { Account, Profile } from "./Accounts";
import { newAccount, newProfile } from "./newAccount";

const DAY = 24 * 60 * 60 * 1000;

/** All demo accounts have this password, and where there is a PIN, it is 1234. */
export const PASSWORD = "popcorn";
const PIN = "1234";

export interface DemoAccount {
  email: string;
  about: string;
}

/** What each account is there for. */
export const guide: DemoAccount[] = [
  {
    email: "ada@vantori.example",
    about: "Subscribes, has a PIN, bookmarks, half-watched films, rentals, a card and 0.54 of credit",
  },
  { email: "new@vantori.example", about: "Has no PIN yet: the welcome page asks for one" },
  {
    email: "family@vantori.example",
    about: "Two profiles; the second may watch up to PG and has a wallet of its own",
  },
  { email: "locked@vantori.example", about: "Is locked" },
  { email: "forgotten@vantori.example", about: "Signs in, but its tokens are never renewed" },
  {
    email: "ageless@vantori.example",
    about: "Has a profile without a birthday, and doesn't want to be counted",
  },
  { email: "broke@vantori.example", about: "Has a card that every bank refuses" },
];

/** The accounts as they are when the service starts. */
export function demoAccounts(catalogue: Catalogue, now: number): Account[] {
  // `more` is spread last, so it can override any default, the PIN and the birthday included.
  const make = (
    name: string,
    firstName: string,
    lastName: string,
    more: Partial<Profile> = {},
  ): [Account, Profile] => {
    const account = newAccount(name, `${name}@vantori.example`, PASSWORD);
    const profile: Profile = {
      ...newProfile(`${name}-1`, account.email),
      FirstName: firstName,
      LastName: lastName,
      Birthday: "1986-04-12T00:00:00Z",
      pin: PIN,
      ...more,
    };
    account.state = "open";
    account.trackUsage = true;
    // Replaces the profile that newAccount made. Both have the id `<name>-1`, so primaryProfileId
    // still points to the right one.
    account.profiles = [profile];
    account.address = {
      AddressLine1: "9 Harbour Row",
      AddressLine2: "",
      City: "Ferrin",
      Country: "AU",
      Postcode: "3999",
      State: "VIC",
    };
    return [account, profile];
  };
  const shelf = new Shelf(catalogue, now);

  const [ada, adaProfile] = make("ada", "Ada", "Marlowe", { Gender: "Female", SendMarketingMaterial: true });
  shelf.subscribe(ada);
  shelf.own(ada, "1013", "Buy HD", 40);
  shelf.own(ada, "1028", "Rent HD", 2);
  shelf.own(ada, "1044", "Buy SD", 120);
  // 33 days is longer than the 30 days of MaxRentalDuration in a rental offer, while the rental of
  // 1028 is only 2 days old.
  shelf.own(ada, "1017", "Rent SD", 33);
  // buildCatalogue appends two digits for the season and two for the episode: 200801 is season 1
  // of show 2008, and 20030102 is season 1, episode 2 of show 2003.
  shelf.own(ada, "200801", "Buy HD", 60);
  shelf.own(ada, "20030102", "Buy SD", 75);
  adaProfile.bookmarks = shelf.bookmarks(
    "1043",
    "2008",
    "1037",
    "20030104",
    "1002",
    "2012",
    "1025",
    "200201",
    "1049",
  );
  adaProfile.resumePoints = shelf.resumePoints({
    "1001": 2710,
    "20040103": 640,
    "1027": 4980,
    "20080205": 1260,
    "1055": 95,
  });
  adaProfile.ratings = [
    { ItemId: "1002", Value: 10 },
    { ItemId: "1013", Value: 9 },
    { ItemId: "1022", Value: 4 },
  ];
  // Replaces the empty wallet from newAccount. The default instrument set below must be the Id of
  // one of these.
  ada.instruments = [
    { Id: "ada-wallet", Description: "Wallet", Balance: 0.54 },
    { Id: "ada-visa", Description: "Visa ending in 4417" },
    { Id: "ada-master", Description: "MasterCard ending in 9002" },
  ];
  ada.defaultInstrumentId = "ada-visa";
  ada.devices = [
    {
      Id: "ada-phone",
      Label: "Ada's Phone",
      DeviceTypeId: "mobile",
      SerialNumber: "VN-0071",
      RegistrationDate: shelf.ago(200),
    },
    {
      Id: "ada-tablet",
      Label: "Kitchen Tablet",
      DeviceTypeId: "tablet",
      SerialNumber: "VN-0415",
      RegistrationDate: shelf.ago(31),
    },
    {
      Id: "ada-old",
      Label: "The One in the Lake",
      DeviceTypeId: "mobile",
      SerialNumber: "VN-0002",
      RegistrationDate: shelf.ago(900),
      DeregistrationDate: shelf.ago(12),
    },
  ];

  const [fresh, freshProfile] = make("new", "Niall", "Newcombe", { Gender: "Male" });
  // The helper gives every profile a PIN, so it has to be taken away again here.
  delete freshProfile.pin;
  shelf.subscribe(fresh);

  const [family, parent] = make("family", "Rosa", "Delgrove", { Gender: "Female" });
  parent.GuardRatingRestrictions = ratingsFrom("15");
  // No e-mail is passed, so this profile's stays empty. It isn't the primary one, for which
  // editProfile would insist on an address.
  const kid: Profile = {
    ...newProfile("family-2"),
    FirstName: "Pip",
    LastName: "Delgrove",
    Birthday: "2015-09-30T00:00:00Z",
    pin: PIN,
    FilterRatingRestrictions: ratingsUpTo("PG"),
    EnableAccountPaymentInstruments: false,
    bookmarks: shelf.bookmarks("1049", "1050", "2017"),
  };
  family.profiles.push(kid);
  // UserProfileId ties the second wallet to the child's profile; the other two instruments name no
  // profile.
  family.instruments = [
    { Id: "family-wallet", Description: "Wallet", Balance: 25 },
    { Id: "family-2-wallet", Description: "Wallet", Balance: 6.5, UserProfileId: kid.Id },
    { Id: "family-amex", Description: "American Express ending in 1005" },
  ];
  family.defaultInstrumentId = "family-amex";
  shelf.subscribe(family);

  const [locked] = make("locked", "Lionel", "Latch");
  locked.state = "locked";

  const [forgotten] = make("forgotten", "Fern", "Gotten");
  forgotten.refusesRenewal = true;

  const [ageless, agelessProfile] = make("ageless", "Dorian", "Still");
  delete agelessProfile.Birthday;
  ageless.trackUsage = false;

  const [broke] = make("broke", "Bill", "Overdew");
  // Pushed rather than assigned, so the wallet with a balance of 0 stays in the list beside the
  // card.
  broke.instruments.push({ Id: "broke-visa", Description: "Visa ending in 0002", refuses: true });
  broke.defaultInstrumentId = "broke-visa";

  return [ada, fresh, family, locked, forgotten, ageless, broke];
}

/** Hands out what an account has bought and marked before the service started. */
class Shelf {
  private serial = 0;

  constructor(
    private readonly catalogue: Catalogue,
    private readonly now: number,
  ) {}

  /**
   * Negative days lie ahead: ago(-330) is 330 days from now. Fractions work too.
   */
  ago(days: number): string {
    return isoDate(this.now - days * DAY);
  }

  /**
   * Sets the subscription and adds the entitlement that goes with it, under the same id and dates:
   * 400 days back to 330 days ahead. A second call would replace the subscription but add another
   * entitlement with the same id.
   */
  subscribe(account: Account): void {
    const { id } = account;
    account.subscriptions = [
      { SubscriptionId: `${id}-plus`, Code: "PLUS", Start: this.ago(400), End: this.ago(-330) },
    ];
    // The scope id must equal the one that buildCatalogue puts on titles with a "plus" offer, or
    // the two won't match.
    account.entitlements.push({
      Id: `${id}-plus`,
      EntitlementScopeIds: ["vantori-plus"],
      EntitlementStatus: 1,
      ...SUBSCRIBED,
      CreatedDate: this.ago(400),
      ModifiedDate: this.ago(400),
      ActivationDate: this.ago(400),
      ExpirationDate: this.ago(-330),
      PlayCount: 0,
      RemainingDownloads: 0,
      PlaybackDeviceTypes: ["mobile", "tablet"],
    });
  }

  /**
   * Records a past purchase as an entitlement and a matching purchase record. The offer is found
   * by its exact name, so renaming offers in buildCatalogue breaks these calls.
   */
  own(account: Account, itemId: string, offerName: string, daysAgo: number): void {
    const item = this.title(itemId);
    const offer = item.Offers?.find(({ OfferName }) => OfferName === offerName);
    if (!offer) throw new Error(`${item.Title} has no offer "${offerName}".`);
    const then = this.now - daysAgo * DAY;
    // The clock handed over stands at the day of purchase, so that entitle takes that day for the
    // present.
    const made = entitle(
      { now: () => then, newId: () => `${account.id}-bought-${++this.serial}` },
      item,
      offer,
    );
    // Expiry is judged by the real `now`, not by the set-back clock. Without an expiration date an
    // entitlement never counts as expired.
    const expired = made.ExpirationDate !== undefined && Date.parse(made.ExpirationDate) < this.now;
    const entitlement: Entitlement = { ...made, EntitlementStatus: expired ? 4 : 0 };
    account.entitlements.push(entitlement);
    account.purchases.push(purchaseOf(entitlement, item, offer.Price));
  }

  bookmarks(...ids: string[]): Profile["bookmarks"] {
    // The first id is the newest and each further one is three days older, so the ninth lies 24
    // days behind the first.
    return ids.map((id, index) => this.mark("bookmark", id, index * 3));
  }

  resumePoints(positions: Record<string, number>): Profile["resumePoints"] {
    // Object.entries lists integer-like keys in ascending order, so the dates follow the size of
    // the ids, not the order in which they were written: 1001 is newest, then 1027, then 1055.
    return Object.entries(positions).map(([id, Position], index) => ({
      ...this.mark("resume", id, index),
      Position,
    }));
  }

  private mark(kind: string, id: string, days: number) {
    const { Id: ItemId, ItemType } = this.title(id);
    // The extra 0.2 days put even the newest mark 4.8 hours before the start.
    const date = this.ago(days + 0.2);
    return { Id: `demo-${kind}-${++this.serial}`, ItemId, ItemType, CreatedDate: date, ModifiedDate: date };
  }

  private title(id: string): Item {
    // Throws instead of returning undefined, so a mistyped id shows up as soon as the accounts are
    // built.
    const item = this.catalogue.item(id);
    if (!item) throw new Error(`The catalogue has no ${id}.`);
    return item;
  }
}
