import { TDataRequest } from "app/model/TDataRequest";
import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import type { TCategory } from "store/api/category/TCategory";
import { need } from "zinject/need";
import {
  LoadItemList,
  LoadItemRecs,
  type LoadItems,
  LoadItemsFromCredit,
  LoadListEntry,
  LoadSessionItems,
  LoadTrailers,
} from "zxol/catalogue/category/CategoryRequests";

/** Hands a category to the request that knows how to load its type. */
export class ForwardCategoryCommand extends ForwardCommand<TCategory> {
  private readonly request = need(TDataRequest<TCategory>);
  private readonly loadItemList = need(LoadItemList);
  private readonly loadItemsFromCredit = need(LoadItemsFromCredit);
  private readonly loadListEntry = need(LoadListEntry);
  private readonly loadItemRecs = need(LoadItemRecs);
  private readonly loadSessionItems = need(LoadSessionItems);
  private readonly loadTrailers = need(LoadTrailers);

  protected dispatchForwardSignal(): Answer<TCategory> {
    return this.getForwardSignal().dispatch(this.request);
  }

  private getForwardSignal(): LoadItems {
    const { name } = this.request.data!.type;
    switch (name) {
      case "Collection":
        return this.loadItemList;
      case "Credit":
        return this.loadItemsFromCredit;
      case "Genres":
      case "Keyword":
      case "Alphabetical":
        return this.loadListEntry;
      case "ItemRecs":
        return this.loadItemRecs;
      case "Trailers":
        return this.loadTrailers;
      case "Entitlements":
      case "Bookmarks":
      case "Watched":
        return this.loadSessionItems;
      default:
        throw new Error(`Unsupported Category type ${name}`);
    }
  }
}
