import { TEntity } from "app/model/TEntity";
import type { TAction } from "store/api/TAction";

/** One entry of a page: a list, a hero, an item. */
export class TPageEntry extends TEntity {
  data: unknown = null;
  /** Raised by the entry's "more" button; null without one. */
  moreAction: TAction | null = null;
  displayTitle = false;
}
