import { titleOf } from "toolkit/films";
import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { TClassification } from "store/api/item/TClassification";
import type { TItem } from "store/api/item/TItem";
import { TMovie } from "store/api/item/TMovie";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";

const injector = new Injector();
injector.mapSingleton(AccountModel);

/** A profile with bookmarks and resume points. */
export const profile = injector.instantiate(ItemSessionModel);
profile.itemBookmarks.set("2", "bookmark");
profile.itemBookmarks.set("3", ItemSession.BOOKMARK_PENDING);
profile.itemResumePoints.set("4", 60);

export const rating = new TClassification(null, "pg", "PG");

export function film(number: number, id = String(number)): TItem {
  const made = new TMovie(null, id, titleOf(number), profile.session);
  return set(made, { classification: rating, releaseYear: String(1990 + number) });
}

/** Sets or removes a bookmark after a moment, as the service does. */
export function saveBookmark({ id }: TItem): void {
  const wasBookmarked = profile.itemBookmarks.has(id);
  profile.itemBookmarks.set(id, ItemSession.BOOKMARK_PENDING);
  profile.updated.dispatch(id);
  setTimeout(() => {
    if (wasBookmarked) profile.itemBookmarks.delete(id);
    else profile.itemBookmarks.set(id, "bookmark");
    profile.updated.dispatch(id);
  }, 700);
}
