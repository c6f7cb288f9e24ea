import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TTrailer extends TItem {
  override type: ItemType = ItemType.Trailer;
  /** Plays when an item has no trailer of its own; its address is set at start-up. */
  static readonly DEFAULT = new TTrailer();

  url: string | null = null;
}
