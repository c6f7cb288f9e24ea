import { TDataRequest } from "app/model/TDataRequest";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";

export class LoadLists extends ResponderSignal1<TDataRequest<TCategoryList>, TCategoryList> {
  constructor() {
    super(TDataRequest);
  }
}

/** All genres, letters or keywords that the catalogue has. */
export class LoadList extends LoadLists {}

/** What goes with a person, or has been bookmarked: a category for each kind of item. */
export class LoadListByItemType extends LoadLists {}
