import type { TCategory } from "store/api/category/TCategory";
import type { TPage } from "store/api/page/TPage";
import { LoadItemListCommand } from "zxol/catalogue/category/LoadItemListCommand";
import { firstPageSize } from "zxol/page/firstPageSize";
import { PageAhead } from "zxol/page/PageAhead";
import { firstLists } from "zxol/page/pageLists";

/** Sends for the lists that a page shows first all together. The page reads them one after another. */
export class ListsAhead extends PageAhead {
  send(page: TPage): void {
    const { ticket } = this.profileModel;
    this.sendAll(
      firstLists(page).flatMap(({ type, data }) =>
        LoadItemListCommand.queries(data as TCategory, firstPageSize(type!)!, ticket),
      ),
    );
  }
}
