import { TEntity } from "app/model/TEntity";
import type { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemType } from "store/api/item/ItemType";
import type { TOffer } from "store/api/item/offer/TOffer";
import type { TClassification } from "store/api/item/TClassification";
import type { TCredit } from "store/api/item/TCredit";
import type { TTrailer } from "store/api/item/TTrailer";
import type { SelectableList } from "zdata/SelectableList";

/**
 * An item of the catalogue. There is one record for each id: every view that shows the item shares it. What
 * is null has not been loaded, or the service has nothing to say about it.
 */
export class TItem extends TEntity {
  static readonly NULL: TItem = new TItem();

  type: ItemType = ItemType.Unknown;
  /** Whether all there is to know of the item has been loaded. */
  hasDetail = false;
  offers: TOffer[] | null = null;
  /** From 1 to 10. */
  averageUserRating: number | null = 5;
  description: string | null = null;
  longDescription: string | null = null;
  shortTitle: string | null = null;
  tagline: string | null = null;
  classification: TClassification | null = null;
  releaseYear: string | null = null;
  /** The item's own advice; the classification has a text, too. */
  advisoryText: string | null = null;
  firstBroadcastDate: Date | null = null;
  credits: TCredit[] | null = null;
  genres: string[] | null = null;
  languages: string[] | null = null;
  audio: string[] | null = null;
  captionAvailability: boolean | null = null;
  /** In seconds. */
  duration: number | null = null;
  copyright: string | null = null;
  distributor: string | null = null;
  /** The first one is the badge of the tile. */
  tags: string[] | null = null;
  trailers: SelectableList<TTrailer> | null = null;
  parentId: string | null = null;
  /** An episode's season, a season's show. */
  parent: TItem | null = null;
  childItems: SelectableList<TItem> | null = null;
  numChildren: number | null = null;
  numGrandchildren: number | null = null;

  private ownSession: ItemSession | null = null;

  constructor(native: unknown = null, id = "", title = "", session: ItemSession | null = null) {
    super(native, id, title);
    this.session = session;
  }

  /** The active profile's rating, bookmark, resume point and rights for the item. */
  get session(): ItemSession | null {
    return this.ownSession;
  }

  /** Takes the session that all items share, and derives the item's own session from it. */
  set session(shared: ItemSession | null) {
    this.ownSession = shared && Object.assign(Object.create(shared) as ItemSession, { item: this });
  }
}
