import { entity, Query } from "odata/Query";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { addDevice } from "zxol/util/addTicket";

export const pageQuery = (pageId: string, ticket: Ticket) =>
  addDevice(Query.on(entity("Pages", pageId)), ticket);
