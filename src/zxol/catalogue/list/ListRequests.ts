import { TDataRequest } from "app/model/TDataRequest";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";

export class LoadLists extends ResponderSignal1<TDataRequest<TCategoryList>, TCategoryList> {
  constructor() {
    super(TDataRequest);
  }
}

/** Loads all genres, letters or keywords that the catalogue has. */
export class LoadList extends LoadLists {}

/** Loads a person's items, or the bookmarked ones, as a category for each kind of item. */
export class LoadListByItemType extends LoadLists {}
