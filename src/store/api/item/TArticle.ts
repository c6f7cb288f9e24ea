import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TArticle extends TItem {
  override type: ItemType = ItemType.Article;
  body: string | null = null;
}
