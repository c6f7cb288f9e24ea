import type { Profile } from "../accounts/Accounts";
import { levelOf } from "../catalogue/ratings";
import type { Item } from "../contract";
import type { Ask } from "../wire/Ask";
import { refused } from "../wire/Refusal";
import type { World } from "../World";

/** Entries with the title that each is about, left out where the profile's limit forbids it. */
export function withItems<T extends { ItemId?: string }>(
  ask: Ask,
  { catalogue }: World,
  entries: readonly T[],
): (T & { Item?: Item })[] {
  return entries.flatMap((entry) => {
    const item = entry.ItemId === undefined ? undefined : catalogue.item(entry.ItemId);
    if (item && !allowed(ask, item)) return [];
    return [{ ...entry, ...(item && { Item: item }) }];
  });
}

/** A title to play or to buy, unless the limit of the request or of the profile keeps it away. */
export function titleOf(ask: Ask, { catalogue, switches }: World, id: string, profile?: Profile): Item {
  const item = catalogue.item(id);
  if (!item) throw refused.missing("such title");
  const open = profile?.FilterRatingRestrictions ?? [];
  const within = !open.length || (item.Ratings ?? []).every(({ Id }) => open.includes(Id));
  if (!within || !allowed(ask, item)) throw refused.forbidden("The profile's limit keeps this title away.");
  const { price } = switches.settings;
  if (price === undefined || !ask.bearer || !item.Offers) return item; // the delivery host takes no tokens
  return { ...item, Offers: item.Offers.map((offer) => ({ ...offer, Price: price })) };
}

/** Whether the limit that the request names lets this title through. */
export function allowed(ask: Ask, item: { Ratings?: Item["Ratings"] | undefined }): boolean {
  const limit = ask.option("rating");
  return !limit || (item.Ratings ?? []).every(({ Level }) => Level <= levelOf(limit));
}
