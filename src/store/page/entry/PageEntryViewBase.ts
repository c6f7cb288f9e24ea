import type { Stateful, ViewState } from "app/model/StateEntity";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { DataContainer } from "zui/core/DataContainer";
import { observed } from "zui/core/observed";
import type { Reusable } from "zui/core/Reusable";

/**
 * A row of a page, which shows its entry's list.
 *
 * The page keeps a state for each row: `saveState` notes what the user has scrolled or opened, and
 * `restoreState` brings it back once the row has its entry again.
 */
export class PageEntryViewBase
  extends observed(DataContainer, {
    /** The list is on its way. */
    busy: false,
    /** The list has come, and has nothing to show. */
    isEmpty: false,
  })
  implements Reusable, Stateful
{
  declare data: TPageEntry | null;

  /** Empties the row. The next entry fills it anew, even if that is the same as before. */
  prepareForReuse(): void {
    this.data = null;
    this.isEmpty = false;
    this.invalidateProperty("data");
  }

  saveState(_state: ViewState): void {}

  restoreState(_state: ViewState): void {}
}
