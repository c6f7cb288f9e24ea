import type { Item } from "../contract";
import { ratingItems } from "./ratings";

/** All that can be browsed, as it stands today. */
export class Catalogue {
  private readonly byId = new Map<string, Item>();

  constructor(readonly items: Item[]) {
    for (const item of items) this.byId.set(item.Id, item);
  }

  item(id: string): Item | undefined {
    return this.byId.get(id);
  }
}

export function buildCatalogue(_now: number): Catalogue {
  return new Catalogue([...ratingItems]);
}
