import { TDataRequest } from "app/model/TDataRequest";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TCategory } from "store/api/category/TCategory";

/** Loads a page of a category. `LoadCategory` picks the request below that suits the category's type. */
export class LoadItems extends ResponderSignal1<TDataRequest<TCategory>, TCategory> {
  constructor() {
    super(TDataRequest);
  }
}

/** Loads the items in which a person had a part. */
export class LoadItemsFromCredit extends LoadItems {}

/** Loads the items of a genre, a keyword or a letter. */
export class LoadListEntry extends LoadItems {}

/** Loads recommendations for an item. */
export class LoadItemRecs extends LoadItems {}

/** Loads an item's trailers, all at once. */
export class LoadTrailers extends LoadItems {}

/** Loads a curated list: first its title and descriptions, then its items. */
export class LoadItemList extends LoadItems {}
export class LoadItemListContent extends LoadItems {}

/** Loads a list of the user's own: first the token for it, then the items. */
export class LoadSessionItems extends LoadItems {}
export class GetSessionItems extends LoadItems {}

/** Loads the shows of which the user may watch a season or an episode. */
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
