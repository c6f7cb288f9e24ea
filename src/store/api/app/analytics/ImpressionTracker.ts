import { ItemTrackingEventType, TrackingEventType, TrackUsage } from "store/api/app/analytics/TrackUsage";
import { TCategory } from "store/api/category/TCategory";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { TPageEntry } from "store/api/page/TPageEntry";
import { TSearchItem } from "store/api/search/SearchQuery";
import type { TAction } from "store/api/TAction";
import type { EnumValue } from "zcore/Enum";
import { need } from "zinject/need";
import type { DataComponent } from "zui/core/DataComponent";

/** The kinds of data that count as the list around a touched item, the preferred one first. */
const LISTS: readonly unknown[] = [TPageEntry, TCategory, TLink, TSearchItem];

/** Reports the items that the user touches or opens, with the lists that they were in. */
export class ImpressionTracker {
  private readonly trackUsage = need(TrackUsage);

  /** The list of the last touch, which has led to the page that shows next. */
  private lastList: unknown = null;

  /** Ignores an action that no view has raised, such as the phone's own Back. */
  trackAction({ type, target }: TAction): void {
    if (!target) return;
    this.lastList = listBehind(target);
    // The first action of an enumeration names its item, as `ShowDetail` does.
    const item = type.index === 0 ? itemIn(type) : itemBehind(target);
    this.track(ItemTrackingEventType.Click([item], this.lastList));
  }

  trackShowDetail(item: TItem): void {
    this.track(ItemTrackingEventType.ShowDetail([item], this.lastList));
  }

  private track(event: ItemTrackingEventType): void {
    this.trackUsage.dispatch(TrackingEventType.Item(event));
  }
}

function itemIn(type: EnumValue): TItem | null {
  const [argument] = Object.values(type) as unknown[];
  return argument instanceof TItem ? argument : null;
}

/** The data of a view, then of the containers around it. */
function* dataAround(target: DataComponent): Generator<unknown> {
  for (let at: DataComponent | null = target; at; at = at.container) yield at.data;
}

function itemBehind(target: DataComponent): TItem | null {
  for (const data of dataAround(target)) {
    if (data instanceof TItem) return data;
    if (data instanceof TSearchItem) return data.item;
  }
  return null;
}

/** The nearest list of the most preferred kind around the view. */
function listBehind(target: DataComponent): unknown {
  const around = [...dataAround(target)];
  for (const kind of LISTS) {
    const list = around.find((data) => data != null && data.constructor === kind);
    if (list) return list;
  }
  return null;
}
