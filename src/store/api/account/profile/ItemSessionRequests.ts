import { ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";

/** Where the playback of an item stopped. */
export class ResumePosition {
  constructor(
    readonly item: TItem,
    /** In seconds; -1 removes the item's resume point. */
    readonly position: number,
    readonly reached = new Date(),
  ) {}

  static clear(item: TItem): ResumePosition {
    return new ResumePosition(item, -1);
  }
}

/** Sets the item's bookmark, or takes it away. */
export class BookmarkItem extends ResponderSignal1<TItem, void> {
  constructor() {
    super(TItem);
  }
}

/** Takes the item and a rating from 1 to 10. */
export class RateItem extends ResponderSignal2<TItem, number, void> {
  constructor() {
    super(TItem, Number);
  }
}

export class SaveResumePosition extends ResponderSignal1<ResumePosition, void> {
  constructor() {
    super(ResumePosition);
  }
}
