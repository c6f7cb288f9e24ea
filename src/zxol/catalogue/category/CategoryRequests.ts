import { TDataRequest } from "app/model/TDataRequest";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TCategory } from "store/api/category/TCategory";

/** Loads a page of a category. `LoadCategory` hands it to the one that knows the category's type. */
export class LoadItems extends ResponderSignal1<TDataRequest<TCategory>, TCategory> {
  constructor() {
    super(TDataRequest);
  }
}

/** Everything that a person had a part in. */
export class LoadItemsFromCredit extends LoadItems {}

/** The items of a genre, a keyword or a letter. */
export class LoadListEntry extends LoadItems {}

/** What goes with an item. */
export class LoadItemRecs extends LoadItems {}

/** An item's trailers, all at once. */
export class LoadTrailers extends LoadItems {}

/** A curated list: first what it is, then what stands on it. */
export class LoadItemList extends LoadItems {}
export class LoadItemListContent extends LoadItems {}

/** What the user keeps: first the token for it, then the list. */
export class LoadSessionItems extends LoadItems {}
export class GetSessionItems extends LoadItems {}

/** The shows of which the user may watch something. */
export class LoadEntitledShowItems extends LoadItems {}

/** Asks how long a list of the user's own is. Never fails, and never asks the user to sign in. */
export class LoadSessionItemsSize extends LoadItems {}

/** Loads the title, the descriptions and the kind of a curated list into its category. */
export class LoadItemListDetails extends ResponderSignal1<TCategory, TCategory> {
  constructor() {
    super(TCategory);
  }
}

/** Asks how long a curated list is. Never fails: where the service can't say, the category stays as it is. */
export class LoadItemListSize extends ResponderSignal1<TCategory, TCategory> {
  constructor() {
    super(TCategory);
  }
}
