import type { TItem } from "store/api/item/TItem";

/** A part of an item's page that only shows where there is something to say. */
export interface Hideable {
  willDisplayForItem(item: TItem): boolean;
}

export function isHideable(view: object): view is Hideable {
  return "willDisplayForItem" in view;
}
