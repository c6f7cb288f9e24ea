import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { set } from "zcore/set";

export class TSeason extends TItem {
  static override readonly NULL: TSeason = set(new TSeason(), { type: ItemType.Unknown });

  override type: ItemType = ItemType.Season;
  seasonNumber: number | null = null;
  /** Episodes that can be watched. */
  episodeCount: number | null = null;
  seasonCount: number | null = null;
}
