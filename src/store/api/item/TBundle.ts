import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TBundle extends TItem {
  override type: ItemType = ItemType.Bundle;
  itemIds: string[] = [];
  itemCount: number | null = null;
}
