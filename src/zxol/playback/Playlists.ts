import { Query, quote } from "odata/Query";
import { parseSmil } from "smil/service/parser/SmilParser";
import type { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { Config as AdConfig } from "vast/Config";
import { readXml } from "zcore/util/readXml";
import { maybe, need } from "zinject/need";
import { TMedia } from "zui/player/media/TMedia";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { Config } from "zxol/config/Config";
import { DeviceModel } from "zxol/device/DeviceModel";
import { addFeature, AdSchedules } from "zxol/playback/ZxolSmilConverter";

export interface PlaylistRecord {
  readonly Id: string;
  readonly SmilFile: string;
}

/** How the service's playlists are asked for, and read. */
export class Playlists {
  private readonly config = need(Config);
  private readonly profileModel = need(ProfileModel);
  private readonly deviceModel = need(DeviceModel);
  private readonly adSchedules = maybe(AdSchedules);

  query(item: TItem, media: TMediaItem): Query {
    this.configureAds();
    const { deviceId } = this;
    const query = Query.on("SmilFile")
      .parameter("itemId", quote(item.id))
      .parameter("subscriptions", quote(this.profileModel.ticket.subscriptionId));
    if (media !== TMediaItem.NULL) query.parameter("fileId", quote(media.fileId ?? ""));
    return deviceId === null ? query : query.parameter("deviceId", quote(deviceId));
  }

  /** Throws where there is nothing in it to play. */
  read(record: PlaylistRecord): TMedia {
    const smil = parseSmil(readXml(record.SmilFile).documentElement);
    return addFeature(smil, new TMedia(record, record.Id), this.adSchedules);
  }

  protected get deviceId(): string | null {
    const { currentDevice } = this.deviceModel;
    return currentDevice && `${currentDevice.type} ${currentDevice.serialNumber}`;
  }

  protected configureAds(): void {
    AdConfig.proxy = this.config.proxy;
    AdConfig.proxyTracking = true;
  }
}
