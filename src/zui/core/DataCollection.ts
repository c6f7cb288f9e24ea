import { ItemContainer } from "zui/core/ItemContainer";

/** Shows an array, a component for each element. */
export class DataCollection extends ItemContainer {
  private items: readonly unknown[] = [];

  get childData(): readonly unknown[] {
    return this.items;
  }

  set childData(items: readonly unknown[] | null) {
    this.items = items ?? [];
    this.showItems(this.items);
  }

  protected override updateData(value: unknown): void {
    if (Array.isArray(value)) this.childData = value;
  }
}
