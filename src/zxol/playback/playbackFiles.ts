import { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { OfferDelivery, TOfferRights } from "store/api/item/offer/TOfferRights";
import type { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import type { ZxolValidation } from "zxol/common/ZxolValidation";
import { addTicket } from "zxol/util/addTicket";

/** The service's code for a title without a file that can be played. */
const NO_FILE = "8009";

export function playbackFilesQuery({ item, delivery }: ResolveMediaRequest, ticket: Ticket): Query {
  const resource = delivery === OfferDelivery.Download ? "GetDownloadFile" : "GetPlaybackFiles";
  return addTicket(Query.on(entity("Items", item.id)).about(resource), ticket);
}

/** Describes the file that the rights promise, or a trailer's own, which needs no rights. Null for none. */
export function wantedFile({ item, rights, delivery }: ResolveMediaRequest): object | null {
  const native =
    rights === TOfferRights.NULL ? (item.native as ItemRecord | null)?.MediaItems?.[0] : rights.native;
  if (!native) return null;
  const { FileType, DeliveryType } = native as { FileType?: string; DeliveryType?: string };
  return delivery === OfferDelivery.Download
    ? { FileType }
    : { FileType, DeliveryType, ScreenHeight: screen.height };
}

export function noFile(validation: ZxolValidation): ServiceError {
  const loader = { url: null, statusCode: 404, content: null };
  return new ServiceError(
    NO_FILE,
    validation.parseHttpStatusCode(loader, true, Number(NO_FILE))?.message ?? "",
  );
}
