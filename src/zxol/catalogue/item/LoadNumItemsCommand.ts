import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { LoadNumItemsRequest } from "store/api/category/CategoryRequests";
import { ItemType } from "store/api/item/ItemType";
import { need } from "zinject/need";
import { GetItemCount } from "zxol/catalogue/item/ItemRequests";

export class LoadNumItemsCommand extends ForwardCommand<number> {
  private readonly request = need(LoadNumItemsRequest);
  private readonly getItemCount = need(GetItemCount);

  protected dispatchForwardSignal(): Answer<number> {
    const { itemType } = this.request;
    const isCounted = itemType === ItemType.Movie || itemType === ItemType.Show;
    return this.getItemCount.dispatch(`ItemType eq '${isCounted ? itemType.name.toLowerCase() : "unknown"}'`);
  }
}
