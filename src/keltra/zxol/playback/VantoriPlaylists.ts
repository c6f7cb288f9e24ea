import { Config as AdConfig } from "vast/Config";
import { Playlists } from "zxol/playback/Playlists";

/** The firm's service makes the same playlist for every device. Only calls that track go through the proxy. */
export class VantoriPlaylists extends Playlists {
  protected override get deviceId(): string {
    return "dev3";
  }

  protected override configureAds(): void {
    super.configureAds();
    AdConfig.proxyVast = AdConfig.proxyVmap = false;
  }
}
