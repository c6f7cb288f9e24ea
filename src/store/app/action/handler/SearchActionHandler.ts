import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { SearchAction } from "store/search/SearchAction";

export class SearchActionHandler extends ActionHandlerBase<typeof SearchAction> {
  constructor() {
    super(SearchAction);
  }

  protected process({ name }: SearchAction): boolean | void {
    if (name !== "ShowSearchResults") return false;
    this.unavailable();
  }
}
