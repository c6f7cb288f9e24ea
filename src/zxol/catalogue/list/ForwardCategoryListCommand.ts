import { TDataRequest } from "app/model/TDataRequest";
import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { CategoryType } from "store/api/category/CategoryType";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";
import { need } from "zinject/need";
import { LoadList, LoadListByItemType } from "zxol/catalogue/list/ListRequests";

const { Credit, Bookmarks } = CategoryType;

/** Loads the categories of a list, unless it holds them already. */
export class ForwardCategoryListCommand extends ForwardCommand<TCategoryList> {
  private readonly request = need(TDataRequest<TCategoryList>);
  private readonly loadList = need(LoadList);
  private readonly loadListByItemType = need(LoadListByItemType);

  override execute(): void {
    const list = this.request.data!;
    if (list.categories.isEmpty()) super.execute();
    else this.completed(list);
  }

  protected dispatchForwardSignal(): Answer<TCategoryList> {
    const { type } = this.request.data!;
    const isByItemType = type === Credit || type === Bookmarks;
    return (isByItemType ? this.loadListByItemType : this.loadList).dispatch(this.request);
  }
}
