import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { Signal1 } from "zsignal/Signal";

/** Loads all there is to know of an item into its record. */
export class LoadItemDetail extends ResponderSignal1<TItem, TItem> {
  /** All about the item itself has come, while its relatives are still on their way. */
  readonly described = new Signal1<TItem>();

  constructor() {
    super(TItem);
  }
}

/** Answers with the record of the item's id, loaded where it isn't held yet. */
export class LoadItemSummary extends ResponderSignal1<TItem, TItem> {
  constructor() {
    super(TItem);
  }
}
