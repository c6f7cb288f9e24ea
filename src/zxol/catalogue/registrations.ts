import { LoadCategory, LoadCategoryList, LoadNumItems } from "store/api/category/CategoryRequests";
import { LoadItemDetail, LoadItemSummary } from "store/api/item/ItemRequests";
import { Search } from "store/api/search/SearchQuery";
import type { Registrations } from "zmvc/Registrations";
import { CategoryLinkContributorDefault } from "zxol/catalogue/CategoryLinkContributorDefault";
import {
  GetSessionItems,
  LoadEntitledShowItems,
  LoadItemList,
  LoadItemListContent,
  LoadItemListDetails,
  LoadItemListSize,
  LoadItemRecs,
  LoadItemsFromCredit,
  LoadListEntry,
  LoadSessionItems,
  LoadSessionItemsSize,
  LoadTrailers,
} from "zxol/catalogue/category/CategoryRequests";
import { ForwardCategoryCommand } from "zxol/catalogue/category/ForwardCategoryCommand";
import { LoadItemListCommand } from "zxol/catalogue/category/LoadItemListCommand";
import { LoadItemListContentCommand } from "zxol/catalogue/category/LoadItemListContentCommand";
import { LoadItemListDetailsCommand } from "zxol/catalogue/category/LoadItemListDetailsCommand";
import { LoadItemListSizeCommand } from "zxol/catalogue/category/LoadItemListSizeCommand";
import { LoadItemsFromCreditCommand } from "zxol/catalogue/category/LoadItemsFromCreditCommand";
import { LoadListEntryCommand } from "zxol/catalogue/category/LoadListEntryCommand";
import { GetSessionItemsCommand } from "zxol/catalogue/category/GetSessionItemsCommand";
import { LoadEntitledShowItemsCommand } from "zxol/catalogue/category/LoadEntitledShowItemsCommand";
import { LoadSessionItemsCommand } from "zxol/catalogue/category/LoadSessionItemsCommand";
import { LoadSessionItemsSizeCommand } from "zxol/catalogue/category/LoadSessionItemsSizeCommand";
import { DetailAhead } from "zxol/catalogue/item/DetailAhead";
import { DetailLoads } from "zxol/catalogue/item/DetailLoads";
import {
  GetItemCount,
  LoadChildItems,
  LoadItemDetailWithExternalId,
  LoadSeasonDetail,
  LoadShowDetail,
} from "zxol/catalogue/item/ItemRequests";
import { GetItemCountCommand } from "zxol/catalogue/item/GetItemCountCommand";
import { LoadChildItemsCommand } from "zxol/catalogue/item/LoadChildItemsCommand";
import { LoadItemDetailCommand } from "zxol/catalogue/item/LoadItemDetailCommand";
import { LoadItemDetailWithExternalIdCommand } from "zxol/catalogue/item/LoadItemDetailWithExternalIdCommand";
import { LoadItemSummaryCommand } from "zxol/catalogue/item/LoadItemSummaryCommand";
import { LoadNumItemsCommand } from "zxol/catalogue/item/LoadNumItemsCommand";
import { ForwardCategoryListCommand } from "zxol/catalogue/list/ForwardCategoryListCommand";
import { LoadList, LoadListByItemType } from "zxol/catalogue/list/ListRequests";
import { LoadListByItemTypeCommand } from "zxol/catalogue/list/LoadListByItemTypeCommand";
import { LoadListCommand } from "zxol/catalogue/list/LoadListCommand";
import { LoadItemRecsCommand } from "zxol/recommendation/LoadItemRecsCommand";
import { LoadSearchQueryCommand } from "zxol/search/LoadSearchQueryCommand";
import { SearchResultsCache } from "zxol/search/SearchResultsCache";
import { LoadTrailersCommand } from "zxol/trailer/LoadTrailersCommand";

/** The commands that load categories, lists, items and search results. */
export const catalogue: Registrations = {
  singletons: [CategoryLinkContributorDefault, DetailAhead, DetailLoads, SearchResultsCache],
  commands: [
    [LoadCategory, ForwardCategoryCommand],
    [LoadItemsFromCredit, LoadItemsFromCreditCommand],
    [LoadListEntry, LoadListEntryCommand],
    [LoadItemList, LoadItemListCommand],
    [LoadTrailers, LoadTrailersCommand],
    [LoadItemListDetails, LoadItemListDetailsCommand],
    [LoadItemListContent, LoadItemListContentCommand],
    [LoadItemListSize, LoadItemListSizeCommand],
    [LoadSessionItems, LoadSessionItemsCommand],
    [LoadSessionItemsSize, LoadSessionItemsSizeCommand],
    [GetSessionItems, GetSessionItemsCommand],
    [LoadEntitledShowItems, LoadEntitledShowItemsCommand],
    [LoadItemRecs, LoadItemRecsCommand],
    [Search, LoadSearchQueryCommand],
    [LoadItemDetail, LoadItemDetailCommand],
    [LoadShowDetail, LoadItemDetailCommand],
    [LoadSeasonDetail, LoadItemDetailCommand],
    [LoadItemDetailWithExternalId, LoadItemDetailWithExternalIdCommand],
    [LoadChildItems, LoadChildItemsCommand],
    [LoadItemSummary, LoadItemSummaryCommand],
    [GetItemCount, GetItemCountCommand],
    [LoadNumItems, LoadNumItemsCommand],
    [LoadCategoryList, ForwardCategoryListCommand],
    [LoadList, LoadListCommand],
    [LoadListByItemType, LoadListByItemTypeCommand],
  ],
};
