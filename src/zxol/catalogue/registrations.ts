import { LoadCategory } from "store/api/category/CategoryRequests";
import type { Registrations } from "zmvc/Registrations";
import {
  LoadItemList,
  LoadItemListContent,
  LoadItemListDetails,
  LoadItemListSize,
  LoadItemsFromCredit,
  LoadListEntry,
} from "zxol/catalogue/category/CategoryRequests";
import { ForwardCategoryCommand } from "zxol/catalogue/category/ForwardCategoryCommand";
import { LoadItemListCommand } from "zxol/catalogue/category/LoadItemListCommand";
import { LoadItemListContentCommand } from "zxol/catalogue/category/LoadItemListContentCommand";
import { LoadItemListDetailsCommand } from "zxol/catalogue/category/LoadItemListDetailsCommand";
import { LoadItemListSizeCommand } from "zxol/catalogue/category/LoadItemListSizeCommand";
import { LoadItemsFromCreditCommand } from "zxol/catalogue/category/LoadItemsFromCreditCommand";
import { LoadListEntryCommand } from "zxol/catalogue/category/LoadListEntryCommand";

/** What there is to browse. */
export const catalogue: Registrations = {
  commands: [
    [LoadCategory, ForwardCategoryCommand],
    [LoadItemsFromCredit, LoadItemsFromCreditCommand],
    [LoadListEntry, LoadListEntryCommand],
    [LoadItemList, LoadItemListCommand],
    [LoadItemListDetails, LoadItemListDetailsCommand],
    [LoadItemListContent, LoadItemListContentCommand],
    [LoadItemListSize, LoadItemListSizeCommand],
  ],
};
