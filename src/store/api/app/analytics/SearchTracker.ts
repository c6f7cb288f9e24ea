import {
  BrowseTrackingEventType,
  ItemTrackingEventType,
  TrackingEventType,
  TrackUsage,
} from "store/api/app/analytics/TrackUsage";
import type { TItem } from "store/api/item/TItem";
import { Search, type SearchQuery } from "store/api/search/SearchQuery";
import { Timer } from "zcore/util/Timer";
import { need } from "zinject/need";

/** A search counts when no other one has followed for this time, in milliseconds. */
const PAUSE = 1500;
const SHORTEST_TERM = 2;
const MOST_ITEMS = 7;

/** Reports what the user has searched for, once they have stopped typing, and the first items that were found. */
export class SearchTracker {
  private readonly search = need(Search);
  private readonly trackUsage = need(TrackUsage);

  private pause: Timer | null = null;

  init(): void {
    this.search.completed.add((query) => {
      this.pause?.stop();
      if (query.term.length >= SHORTEST_TERM) this.pause = Timer.runOnce(() => this.track(query), PAUSE);
    });
    this.search.cancelled.add(() => this.pause?.stop());
  }

  private track({ term, numResults, items }: SearchQuery): void {
    this.trackUsage.dispatch(TrackingEventType.Browse(BrowseTrackingEventType.Search(term, numResults ?? 0)));
    const found: TItem[] = [];
    for (const { type, item } of items) {
      if (item && ["Movie", "Show", "Season", "Episode"].includes(type.name)) found.push(item);
      if (found.length === MOST_ITEMS) break;
    }
    if (found.length > 0)
      this.trackUsage.dispatch(TrackingEventType.Item(ItemTrackingEventType.Impression(found, "Search")));
  }
}
