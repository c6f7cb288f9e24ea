import type { Query } from "odata/Query";
import type { Ticket } from "zxol/account/profile/ProfileModel";

/** Says on what the answer is to be shown, and with which subscription. */
export function addDevice(query: Query, { deviceId, subscriptionId }: Ticket): Query {
  return query.parameter("device", deviceId).parameter("subscriptions", subscriptionId);
}

/** Says for whom the catalogue is asked, which then shows and sells what these may see. */
export function addTicket(query: Query, ticket: Ticket): Query {
  addDevice(query, ticket);
  const rating = ticket.maxClassification?.native as { Metadata: { SystemCode: string } } | undefined;
  return rating ? query.parameter("rating", rating.Metadata.SystemCode) : query;
}
