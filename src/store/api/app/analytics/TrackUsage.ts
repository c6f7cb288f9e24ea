import { enumeration, type EnumOf } from "zcore/Enum";
import type { TItem } from "store/api/item/TItem";
import { Signal1 } from "zsignal/Signal";

const custom = (action: string, label: string, value: unknown) => ({ action, label, value });

export const BrowseTrackingEventType = enumeration({
  Search: (term: string, numResults: number) => ({ term, numResults }),
  Custom: custom,
});
export type BrowseTrackingEventType = EnumOf<typeof BrowseTrackingEventType>;

const itemAction = (item: TItem, action: string | null = null) => ({ item, action });
/** `list` is the list that showed the items. */
const listAction = (items: readonly (TItem | null)[], list: unknown) => ({ items, list });

export const ItemTrackingEventType = enumeration({
  Watch: itemAction,
  WatchTrailer: itemAction,
  Bookmark: itemAction,
  UnBookmark: itemAction,
  Impression: listAction,
  ShowDetail: listAction,
  Click: listAction,
  Custom: custom,
});
export type ItemTrackingEventType = EnumOf<typeof ItemTrackingEventType>;

const ofItem = (itemId: string) => ({ itemId });
const ofItemWithValue = (itemId: string, value: unknown) => ({ itemId, value });

export const VideoTrackingEventType = enumeration({
  Start: ofItem,
  FirstQuartile: ofItem,
  MidPoint: ofItem,
  ThirdQuartile: ofItem,
  Complete: ofItem,
  Pause: ofItemWithValue,
  Resume: ofItemWithValue,
  BreakStart: ofItemWithValue,
  BreakEnd: ofItemWithValue,
  Stop: ofItem,
  Error: (itemId: string, error: unknown) => ({ itemId, error }),
  Custom: custom,
});
export type VideoTrackingEventType = EnumOf<typeof VideoTrackingEventType>;

/** What can be reported of the use of the app. */
export const TrackingEventType = enumeration({
  Page: (path: string, title: string) => ({ path, title }),
  Browse: (event: BrowseTrackingEventType) => ({ event }),
  Item: (event: ItemTrackingEventType) => ({ event }),
  Video: (event: VideoTrackingEventType) => ({ event }),
  Error: (error: unknown) => ({ error }),
  Custom: (category: string, action: string, label: string, value: unknown) => ({
    category,
    action,
    label,
    value,
  }),
});
export type TrackingEventType = EnumOf<typeof TrackingEventType>;

export class TrackUsage extends Signal1<TrackingEventType> {
  constructor() {
    super(TrackingEventType);
  }
}
