import type { TCategory } from "store/api/category/TCategory";
import { listParametersOf } from "zxol/catalogue/category/ItemLists";

/** Remembers the curated lists that hold something, until the profile changes. */
export class NonEmptyLists {
  private readonly keys = new Set<string>();

  has(category: TCategory): boolean {
    return this.keys.has(keyOf(category));
  }

  add(category: TCategory): void {
    this.keys.add(keyOf(category));
  }

  clear(): void {
    this.keys.clear();
  }
}

function keyOf(category: TCategory): string {
  return JSON.stringify([category.id, ...listParametersOf(category)]);
}
