import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TEpisode extends TItem {
  override type: ItemType = ItemType.Episode;
  episodeTitle: string | null = null;
  episodeNumber: number | null = null;
  seasonNumber: number | null = null;
}
