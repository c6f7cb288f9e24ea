import { LoadPage } from "store/api/page/PageRequests";
import type { Registrations } from "zmvc/Registrations";
import { LoadPageCommand } from "zxol/page/LoadPageCommand";
import { PageBuilder } from "zxol/page/PageBuilder";

export const page: Registrations = {
  singletons: [PageBuilder],
  commands: [[LoadPage, LoadPageCommand]],
};
