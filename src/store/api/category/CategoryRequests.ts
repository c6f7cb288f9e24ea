import { TDataRequest } from "app/model/TDataRequest";
import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import type { TCategory } from "store/api/category/TCategory";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";
import type { ItemType } from "store/api/item/ItemType";

/** Loads a page of items into the category. */
export class LoadCategory extends ResponderSignal1<TDataRequest<TCategory>, TCategory> {
  constructor() {
    super(TDataRequest);
  }
}

export class LoadNumItemsRequest {
  constructor(readonly itemType: ItemType) {}
}

/** Answers how many items of a kind there are. */
export class LoadNumItems extends ResponderSignal1<LoadNumItemsRequest, number> {
  constructor() {
    super(LoadNumItemsRequest);
  }
}

export class LoadCategoryList extends ResponderSignal1<TDataRequest<TCategoryList>, TCategoryList> {
  constructor() {
    super(TDataRequest);
  }
}

/** Fills the master filters, which every category copies. */
export class LoadFilters extends ResponderSignal0<void> {}
