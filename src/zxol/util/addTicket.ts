import type { Query } from "odata/Query";
import type { Ticket } from "zxol/account/profile/ProfileModel";

/** Adds the type of device and the subscription to a query that brings no titles. */
export function addDevice(query: Query, { deviceId, subscriptionId }: Ticket): Query {
  return query.parameter("device", deviceId).parameter("subscriptions", subscriptionId);
}

/** Adds device, subscription and rating limit to a query: the catalogue shows and sells only what they allow. */
export function addTicket(query: Query, ticket: Ticket): Query {
  addDevice(query, ticket);
  const rating = ticket.maxClassification?.native as { Metadata: { SystemCode: string } } | undefined;
  return rating ? query.parameter("rating", rating.Metadata.SystemCode) : query;
}
