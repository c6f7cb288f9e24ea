import { kept, type StateEntity } from "app/model/StateEntity";
import { ViewEntity } from "app/model/ViewEntity";
import { History } from "store/api/app/history/History";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import type { SeriesPageState } from "store/detail/v2/common/SeriesPageState";
import { need } from "zinject/need";

/**
 * Keeps a page's scroll position and open tab, for another page of the same show, and for the same page when it
 * is shown anew, as after a sign-in.
 */
export class EntityStateMaintainer {
  private readonly history = need(History);

  /**
   * @param record of the page that is about to show the item
   * @param replaced the record whose place in the history it takes, if any
   */
  maintainState(record: StateEntity, item: unknown, replaced: ViewEntity | null): void {
    if (replaced?.data instanceof TItem && item instanceof TItem && replaced.data.id === item.id) {
      // Both records share the state, since the former view has yet to save it.
      record.state.data = replaced.state.data ??= {};
      return;
    }
    const previous = this.findPreviousRecord();
    const show = showIdOf(item);
    if (!previous || show === null || show !== showIdOf(previous.data)) return;
    const { maxSiblingScrollY = -1, seasonDetails } = kept<SeriesPageState>(previous.state);
    const state = kept<SeriesPageState>(record.state);
    state.maintainScrollY = maxSiblingScrollY;
    if (seasonDetails && show !== (item as TItem).id) state.seasonDetails = true;
  }

  private findPreviousRecord(): ViewEntity | null {
    const { history } = this;
    const { overlay, screen } = history.entryAt(history.position - 1)?.state.data ?? {};
    const record = overlay ?? screen;
    return record instanceof ViewEntity ? record : null;
  }
}

function showIdOf(item: unknown): string | null {
  if (!(item instanceof TItem)) return null;
  if (item.type === ItemType.Season) return item.parentId ?? item.parent?.id ?? null;
  return item.type === ItemType.Show ? item.id : null;
}
