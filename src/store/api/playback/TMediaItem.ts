import { TEntity } from "app/model/TEntity";
import { OfferDelivery, OfferFormat } from "store/api/item/offer/TOfferRights";
import { enumeration, type EnumOf } from "zcore/Enum";
import { round } from "zcore/util/Floats";

export const VideoDrmType = enumeration({ Widevine: null, None: null });
export type VideoDrmType = EnumOf<typeof VideoDrmType>;

/** A file from which an item can be played. */
export class TMediaItem extends TEntity {
  static readonly NULL = new TMediaItem();

  mimeType = "";
  numAudioChannels = 0;
  filesize = 0;
  deliveryType: OfferDelivery | null = OfferDelivery.Stream;
  definition: OfferFormat = OfferFormat.HD;
  languageCode = "";
  /** Empty where the request left addresses out. */
  url = "";
  width = 0;
  height = 0;
  videoDrmType: VideoDrmType = VideoDrmType.None;
  /** The service's id of the file. */
  fileId: string | null = null;
  name: string | null = null;
  /** The token that the file was asked for with. */
  authentication: string | null = null;
  /** Headers for requests to the address. */
  authProperties = new Map<string, string | null>();

  get aspectRatio(): number {
    return round(this.width / this.height, 2);
  }

  get is16x9(): boolean {
    return this.aspectRatio === 1.78;
  }
}
