import type { Stateful, ViewState } from "app/model/StateEntity";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { DataContainer } from "zui/core/DataContainer";
import { observed } from "zui/core/observed";
import type { Reusable } from "zui/core/Reusable";

/**
 * A row of a page. It shows its entry's list, which its mediator loads, or its mediator's view does.
 *
 * The page gives each row a state of its own: what a row scrolls or opens it writes there, and finds it again
 * after it has got its entry back.
 */
export class PageEntryViewBase
  extends observed(DataContainer, {
    /** The list is on its way. */
    busy: false,
  })
  implements Reusable, Stateful
{
  declare data: TPageEntry | null;

  /** Shows nothing any more. The next entry fills the row anew, even when it is the one that it showed last. */
  prepareForReuse(): void {
    this.data = null;
    this.invalidateProperty("data");
  }

  saveState(_state: ViewState): void {}

  restoreState(_state: ViewState): void {}
}
