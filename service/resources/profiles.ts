import { profileRecord } from "../accounts/Accounts";
import { editProfile, readAddress, readPin } from "../accounts/edits";
import { newProfile } from "../accounts/newAccount";
import type { ResumePoint } from "../contract";
import type { Ask } from "../wire/Ask";
import { isoDate } from "../wire/isoDate";
import { count, list, record } from "../wire/Listing";
import { refused } from "../wire/Refusal";
import type { World } from "../World";
import { ACCOUNT, BOOKMARK, PROFILE, RESUME_POINT } from "./kinds";
import type { Resources } from "./Resources";
import { withItems } from "./withItems";

export const profiles = {
  "GET UserAccounts()": (ask, world) => {
    const account = world.account(ask, "Catalog");
    if (ask.key() !== account.id) throw refused.forbidden();
    return record(ask, ACCOUNT, {
      PrimaryUserProfileId: account.primaryProfileId,
      ...(account.defaultInstrumentId && { DefaultPaymentInstrumentId: account.defaultInstrumentId }),
      SubscriptionMemberships: account.subscriptions,
      UserProfiles: account.profiles.map(profileRecord),
      Address: account.address,
      TrackUsage: account.trackUsage,
    });
  },

  "MERGE UserAccounts()": (ask, world) => {
    const account = world.account(ask, "Settings");
    if (ask.key() !== account.id) throw refused.forbidden();
    const { Address, TrackUsage } = ask.body;
    account.address = { ...account.address, ...readAddress(Address) };
    if (typeof TrackUsage === "boolean") account.trackUsage = TrackUsage;
    return null;
  },

  "GET UserProfiles()": (ask, world) => {
    const { profile } = own(ask, world);
    return record(ask, PROFILE, {
      ...(profile.Birthday && { Birthday: profile.Birthday }),
      IsActive: profile.IsActive,
      IsLockedOut: profile.locked ?? false,
      Bookmarks: profile.bookmarks,
      ResumePoints: profile.resumePoints,
      UserRatings: profile.ratings,
    });
  },

  "MERGE UserProfiles()": (ask, world) => {
    const { account, profile: asking } = world.either(ask, "Settings");
    const profile = account.profiles.find(({ Id }) => Id === ask.key());
    const mayEdit = !asking || asking === profile || asking.Id === account.primaryProfileId;
    if (!profile || !mayEdit) throw refused.forbidden();
    if (ask.body.IsActive === false) {
      if (profile.Id === account.primaryProfileId) throw refused.forbidden("The primary profile stays.");
      profile.IsActive = false;
      return null;
    }
    const primary = profile.Id === account.primaryProfileId;
    const email = ask.text("Email");
    const taken = (other: string) => other.toLowerCase() === email?.trim().toLowerCase();
    if (primary && world.accounts.some((other) => other !== account && taken(other.email))) {
      throw refused.invalid({ Property: "Email", Rule: "MustBeUnique" });
    }
    editProfile(profile, ask, { now: world.now(), primary });
    if (primary) account.email = profile.Email;
    return null;
  },

  "POST CreateUserProfile": (ask, world) => {
    const { account } = world.profile(ask, "Settings");
    ask.need("FirstName");
    const profile = newProfile(world.newId(`${account.id}-profile`));
    editProfile(profile, ask, { now: world.now(), primary: false });
    account.profiles.push(profile);
    return profileRecord(profile);
  },

  "POST ChangePinCode": (ask, world) => {
    world.profile(ask, "Settings").profile.pin = readPin(ask);
    return null;
  },

  "GET Bookmarks": (ask, world) => {
    const entries = bookmarks(ask, world);
    if (world.switches.settings.bookmarkWithoutItem) delete entries[0]?.Item;
    return list(ask, BOOKMARK, entries);
  },

  "GET Bookmarks/$count": (ask, world) => count(ask, BOOKMARK, bookmarks(ask, world)),

  "POST Bookmarks": (ask, world) => {
    const { profile, item } = marked(ask, world);
    const known = profile.bookmarks.find(({ ItemId }) => ItemId === item.Id);
    if (known) return known;
    const now = isoDate(world.now());
    const bookmark = {
      Id: world.newId("bookmark"),
      ItemId: item.Id,
      ItemType: item.ItemType,
      CreatedDate: now,
      ModifiedDate: now,
    };
    profile.bookmarks.push(bookmark);
    return bookmark;
  },

  "DELETE Bookmarks()": (ask, world) => {
    const { profile } = world.profile(ask, "Catalog");
    const rest = profile.bookmarks.filter(({ Id }) => Id !== ask.key());
    if (rest.length === profile.bookmarks.length) throw refused.missing("such bookmark");
    profile.bookmarks = rest;
    return null;
  },

  "GET ResumePoints": (ask, world) => list(ask, RESUME_POINT, resumePoints(ask, world)),
  "GET ResumePoints/$count": (ask, world) => count(ask, RESUME_POINT, resumePoints(ask, world)),

  "POST ResumePoints": (ask, world) => {
    const { profile, item } = marked(ask, world);
    const now = isoDate(world.now());
    let point = profile.resumePoints.find(({ ItemId }) => ItemId === item.Id);
    if (!point) {
      const { Id: ItemId, ItemType } = item;
      point = {
        Id: world.newId("resume"),
        ItemId,
        ItemType,
        Position: 0,
        CreatedDate: now,
        ModifiedDate: now,
      };
      profile.resumePoints.push(point);
    }
    return move(point, ask, now);
  },

  "PUT ResumePoints()": (ask, world) => {
    const { profile } = world.profile(ask, "Catalog");
    const point = profile.resumePoints.find(({ Id }) => Id === ask.key());
    if (!point) throw refused.missing("such resume point");
    return move(point, ask, isoDate(world.now()));
  },

  "POST Items()/RateItem": (ask, world) => {
    const { profile } = world.profile(ask, "Catalog");
    const item = world.catalogue.item(ask.key());
    if (!item) throw refused.missing("such title");
    const { value } = ask.body;
    if (typeof value !== "number" || !Number.isInteger(value) || value < 1 || value > 10) {
      throw refused.invalid({ Property: "value", Rule: "MaxValue", Value: "10" });
    }
    profile.ratings = [
      ...profile.ratings.filter(({ ItemId }) => ItemId !== item.Id),
      { ItemId: item.Id, Value: value },
    ];
    return null;
  },
} satisfies Partial<Resources>;

/** A profile reads its own record only. */
function own(ask: Ask, world: World) {
  const found = world.profile(ask, "Catalog");
  if (found.profile.Id !== ask.key()) throw refused.forbidden();
  return found;
}

function marked(ask: Ask, world: World) {
  const { profile } = world.profile(ask, "Catalog");
  const { ItemId, UserProfileId } = ask.need("ItemId", "UserProfileId");
  if (UserProfileId !== profile.Id) throw refused.forbidden();
  const item = world.catalogue.item(ItemId);
  if (!item) throw refused.missing("such title");
  return { profile, item };
}

function move(point: ResumePoint, ask: Ask, now: string): ResumePoint {
  const { Position } = ask.body;
  if (typeof Position !== "number" || !Number.isInteger(Position) || Position < 0) {
    throw refused.invalid({ Property: "Position", Rule: "MinValue", Value: "0" });
  }
  point.Position = Position;
  point.ModifiedDate = now;
  return point;
}

function bookmarks(ask: Ask, world: World) {
  return withItems(ask, world, world.profile(ask, "Catalog").profile.bookmarks);
}

/** The resume points, but for cleared ones, which keep their records at position 0. */
function resumePoints(ask: Ask, world: World) {
  const { profile } = world.profile(ask, "Catalog");
  return withItems(
    ask,
    world,
    profile.resumePoints.filter(({ Position }) => Position > 0),
  );
}
