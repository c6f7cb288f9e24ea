import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TMovie extends TItem {
  override type: ItemType = ItemType.Movie;
}
