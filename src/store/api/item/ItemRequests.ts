import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { Signal1 } from "zsignal/Signal";

/** Loads all there is to know of an item into its record. */
export class LoadItemDetail extends ResponderSignal1<TItem, TItem> {
  /** Announces that the item itself is loaded, while its relatives are still on their way. */
  readonly described = new Signal1<TItem>();

  constructor() {
    super(TItem);
  }
}

/** Answers with the record for the item's id, and loads it first if the store doesn't have it. */
export class LoadItemSummary extends ResponderSignal1<TItem, TItem> {
  constructor() {
    super(TItem);
  }
}
