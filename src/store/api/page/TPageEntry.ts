import { TEntity } from "app/model/TEntity";
import type { PageEntryType } from "store/api/page/PageEntryType";
import type { TPage } from "store/api/page/TPage";
import type { TAction } from "store/api/TAction";

/** One entry of a page: a list, a hero, an item. */
export class TPageEntry extends TEntity {
  type: PageEntryType | null = null;
  /** The page that the entry stands on. */
  page: TPage | null = null;
  /** What the entry shows: a category, or an item. */
  data: unknown = null;
  /** Raised by the entry's "more" button; null without one. */
  moreAction: TAction | null = null;
  displayTitle = false;
}
