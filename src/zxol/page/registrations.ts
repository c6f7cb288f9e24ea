import { PageGuard } from "store/api/page/PageGuard";
import { LoadPage } from "store/api/page/PageRequests";
import type { Registrations } from "zmvc/Registrations";
import { LoadPageCommand } from "zxol/page/LoadPageCommand";
import { PageBuilder } from "zxol/page/PageBuilder";
import { ZxolPageGuard } from "zxol/page/ZxolPageGuard";

export const page: Registrations = {
  singletons: [PageBuilder, [PageGuard, ZxolPageGuard]],
  commands: [[LoadPage, LoadPageCommand]],
};
