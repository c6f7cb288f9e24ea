import type { Query } from "odata/Query";
import type { Ticket } from "zxol/account/profile/ProfileModel";

/** Says for whom the catalogue is asked, which then shows and sells what these may see. */
export function addTicket(query: Query, { deviceId, subscriptionId, maxClassification }: Ticket): Query {
  query.parameter("device", deviceId).parameter("subscriptions", subscriptionId);
  const rating = maxClassification?.native as { Metadata: { SystemCode: string } } | undefined;
  return rating ? query.parameter("rating", rating.Metadata.SystemCode) : query;
}
