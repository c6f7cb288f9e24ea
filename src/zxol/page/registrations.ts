import { PageGuard } from "store/api/page/PageGuard";
import { LoadPage } from "store/api/page/PageRequests";
import type { Registrations } from "zmvc/Registrations";
import { HomeAhead } from "zxol/page/HomeAhead";
import { ListsAhead } from "zxol/page/ListsAhead";
import { LoadPageCommand } from "zxol/page/LoadPageCommand";
import { NonEmptyLists } from "zxol/page/NonEmptyLists";
import { PageBuilder } from "zxol/page/PageBuilder";
import { RemoveEmptyPageEntries } from "zxol/page/RemoveEmptyPageEntries";
import { RemoveEmptyPageEntriesCommand } from "zxol/page/RemoveEmptyPageEntriesCommand";
import { ZxolPageGuard } from "zxol/page/ZxolPageGuard";

export const page: Registrations = {
  singletons: [HomeAhead, ListsAhead, NonEmptyLists, PageBuilder, [PageGuard, ZxolPageGuard]],
  commands: [
    [LoadPage, LoadPageCommand],
    [RemoveEmptyPageEntries, RemoveEmptyPageEntriesCommand],
  ],
};
