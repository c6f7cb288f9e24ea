import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";

export class TSeason extends TItem {
  static override readonly NULL: TSeason = Object.assign(new TSeason(), { type: ItemType.Unknown });

  override type: ItemType = ItemType.Season;
  seasonNumber: number | null = null;
  /** Episodes that can be watched. */
  episodeCount: number | null = null;
  seasonCount: number | null = null;
}
