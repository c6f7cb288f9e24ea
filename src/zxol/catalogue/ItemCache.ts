import type { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";

/** One record for each item of the catalogue, so that all views of an item show the same. */
export class ItemCache {
  private readonly itemSessionModel = need(ItemSessionModel);

  private items = new Map<string, TItem>();

  add(item: TItem): void {
    this.items.set(item.id, item);
  }

  get(id: string): TItem | null {
    return this.items.get(id) ?? null;
  }

  exists(id: string): boolean {
    return this.items.has(id);
  }

  remove(id: string): boolean {
    return this.items.delete(id);
  }

  [Symbol.iterator](): Iterator<TItem> {
    return this.items.values();
  }

  /** Forgets the items. Those still on screen live on without the session of the profile that has gone. */
  clear(): void {
    this.itemSessionModel.session.updated.removeAll();
    for (const item of this) item.session = null;
    this.items = new Map();
  }
}
