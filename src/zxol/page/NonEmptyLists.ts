import type { TCategory } from "store/api/category/TCategory";
import { listParametersOf } from "zxol/catalogue/category/ItemLists";

/** Lists of the editors that have been found to hold something, for as long as the same profile looks. */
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
