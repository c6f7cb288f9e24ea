import { levelOf } from "../catalogue/ratings";
import type { Item } from "../contract";
import type { Ask } from "../wire/Ask";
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

/** Whether the limit that the request names lets this title through. */
export function allowed(ask: Ask, item: { Ratings?: Item["Ratings"] | undefined }): boolean {
  const limit = ask.option("rating");
  return !limit || (item.Ratings ?? []).every(({ Level }) => Level <= levelOf(limit));
}
