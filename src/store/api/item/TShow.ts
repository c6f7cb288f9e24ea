import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TShow extends TItem {
  override type: ItemType = ItemType.Show;
  /** Seasons that can be watched. */
  seasonCount: number | null = null;
}
