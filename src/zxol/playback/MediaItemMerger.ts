import type { TOfferRights } from "store/api/item/offer/TOfferRights";
import type { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import { TMediaItem, VideoDrmType } from "store/api/playback/TMediaItem";
import { Browser } from "store/api/util/Browser";
import { set } from "zcore/set";
import { need } from "zinject/need";
import type { ItemRecord, MediaRecord } from "zxol/catalogue/ItemRecord";
import { DeviceModel } from "zxol/device/DeviceModel";
import { type ExclusionRecord, ZxolOffers } from "zxol/util/ZxolOffers";

/** A file as the service offers it for playing. */
export interface FileRecord extends MediaRecord {
  readonly Id: string;
  readonly Url: string;
  readonly Width: number;
}

/** The fields by which a file is found among the item's own records, which know its content id. */
const SHARED = [
  "DeliveryType",
  "Drm",
  "FileFormat",
  "FileSize",
  "FileType",
  "Height",
  "Name",
  "LanguageCode",
] as const;

/** Turns the service's files into the store's, the tallest first, without those that the rights rule out here. */
export class MediaItemMerger {
  private readonly deviceModel = need(DeviceModel);

  merge(
    records: readonly FileRecord[],
    request: ResolveMediaRequest,
    token: string | null = null,
  ): TMediaItem[] {
    return removeExcludedFiles(records, this.deviceModel.deviceType, request.rights)
      .sort((a, b) => (b.Height ?? 0) - (a.Height ?? 0))
      .map((record) => toMediaItem(record, request, token));
  }
}

/** A rule excludes a format on one kind of device, and every better one with it. */
export function removeExcludedFiles(
  records: readonly FileRecord[],
  deviceType: string | null,
  { exclusionRules }: TOfferRights,
): FileRecord[] {
  const rank = (fileType?: string) => ZxolOffers.getOfferFormat(fileType).index;
  const excluded = (exclusionRules ?? [])
    .map(({ native }) => native as ExclusionRecord)
    .filter(({ PlaybackDeviceTypeCode }) => PlaybackDeviceTypeCode === deviceType)
    .map(({ ExcludeFileTypeCode }) => rank(ExcludeFileTypeCode));
  const worst = Math.min(...excluded);
  return records.filter(({ FileType }) => rank(FileType) < worst);
}

function toMediaItem(record: FileRecord, request: ResolveMediaRequest, token: string | null): TMediaItem {
  const { DeliveryType = "", Drm, FileType } = record;
  const deliveries = ZxolOffers.getOfferDelivery(DeliveryType);
  return set(new TMediaItem(record, record.Id), {
    url: request.excludeUrls ? "" : record.Url,
    mimeType: record.FileFormat ?? "",
    width: record.Width,
    height: record.Height ?? 0,
    name: record.Name ?? null,
    fileId: record.Id,
    definition: ZxolOffers.getOfferFormat(FileType),
    numAudioChannels: record.Channels ?? 0,
    deliveryType: deliveries.find((delivery) => delivery === request.delivery) ?? deliveries[0] ?? null,
    videoDrmType: Drm === "Widevine" ? VideoDrmType.Widevine : VideoDrmType.None,
    authProperties: authProperties(record, request.item.native as ItemRecord | null, token),
    authentication: token,
    filesize: record.FileSize ?? 0,
    languageCode: record.LanguageCode ?? "",
  });
}

function authProperties(file: FileRecord, item: ItemRecord | null, token: string | null) {
  if (!Browser.isChrome()) return new Map([["token", token]]);
  const own = item?.MediaItems?.find((media) => SHARED.every((field) => media[field] === file[field]));
  return new Map([
    ["Norquill-ContentId", own?.ContentId ?? null],
    ["Norquill-Auth-Token", token],
  ]);
}
