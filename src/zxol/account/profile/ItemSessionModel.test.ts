import { ItemSessionModel as StoreItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { ProfileSession, ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { TItem } from "store/api/item/TItem";
import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";
import { ClearProfileSessionCommand } from "zxol/account/profile/ClearProfileSessionCommand";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { UnsavedPlaces } from "zxol/account/profile/UnsavedPlaces";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { NonEmptyLists } from "zxol/page/NonEmptyLists";
import { SearchResultsCache } from "zxol/search/SearchResultsCache";

test("takes what can be read of the service's lists", () => {
  const injector = new Injector();
  injector.mapValue(UnsavedPlaces, { placeIn: () => null } as never);
  const model = injector.instantiate(ItemSessionModel);
  model.itemBookmarks.set("gone", "b0");
  model.load({
    Bookmarks: [{ Id: "b1", ItemId: "a" }],
    UserRatings: [{ ItemId: "a", Value: 7 }],
    ResumePoints: [
      { Id: "r1", ItemId: "a", Position: 60, ModifiedDate: "yesterday" },
      null as never,
      { Id: "r2", ItemId: "b", Position: 90, ModifiedDate: "2024-05-01T10:00:00Z" },
    ],
  });
  expect([...model.itemBookmarks]).toEqual([["a", "b1"]]);
  expect([...model.itemResumePoints]).toEqual([
    ["a", 60],
    ["b", 90],
  ]);
  expect([...model.itemLastWatchedDates]).toEqual([["b", new Date("2024-05-01T10:00:00Z")]]);
  expect([new TItem(null, "a"), new TItem(null, "b")].map((item) => model.getItemUserRating(item))).toEqual([
    7, -1,
  ]);
});

test("each item has a session of its own, which tells of its own marks", () => {
  const model = new ItemSessionModel();
  const [marked, other] = ["a", "b"].map((id) => new TItem(null, id, "", model.session).session!);
  model.itemBookmarks.set("a", "b1");
  expect([marked!.isBookmarked, other!.isBookmarked]).toEqual([true, false]);
  expect(marked!.updated).toBe(other!.updated);
});

test("items forget the profile that has gone", () => {
  const injector = new Injector();
  injector.mapRule(StoreItemSessionModel, injector.mapSingleton(ItemSessionModel));
  for (const type of [ItemCache, NonEmptyLists, SearchResultsCache, ProfileSessionCleared])
    injector.mapSingleton<object>(type);
  injector
    .getInstance(ProfileSessionCleared)
    .add(() => injector.instantiate(ClearProfileSessionCommand).execute());
  const itemCache = injector.getInstance(ItemCache);
  const model = injector.getInstance(ItemSessionModel);
  const item = new TItem(null, "a", "", model.session);
  itemCache.add(item);
  model.itemBookmarks.set("a", "b1");

  injector.instantiate(ProfileSession).clear();
  expect([item.session, itemCache.get("a"), model.numBookmarks]).toEqual([null, null, 0]);
});
