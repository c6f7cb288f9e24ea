import { Config as AppConfig } from "app/config/Config";
import { App } from "store/api/App";
import type { ServerConfiguration } from "zxol/config/ServerConfiguration";

/** The settings from the file, and the version that the service is told. Settings missing there are null. */
export class Config extends AppConfig {
  environment: string | null = null;
  domain: string | null = null;
  /** Where people manage their account in a browser. */
  websiteUrl: string | null = null;
  dataServiceUrl: string | null = null;
  /** The delivery host's copy of the service, for answers that are the same for everybody. */
  cdnDataServiceUrl: string | null = null;

  gaToken: string | null = null;
  gaDebug = false;

  widevineLicenseProxyUrl: string | null = null;
  widevineModularLicenseProxyUrl: string | null = null;
  widevinePortal: string | null = null;
  /** The prefix for the addresses that advertisers want called. */
  proxy: string | null = null;

  /** The rating system that the store goes by. */
  ratingSystem: string | null = null;
  currency: string | null = null;

  // From 1 to 100, as texts.
  imageQualityBanner: string | null = null;
  imageQualityWallpaper: string | null = null;
  /** Used where none of the others is set. */
  imageQualityPackshot: string | null = null;
  imageQualityPoster: string | null = null;
  imageQualityTile: string | null = null;
  imageQualityHero: string | null = null;
  imageQualityLogo: string | null = null;
  imageQualityIcon: string | null = null;

  facebookUsername: string | null = null;
  facebookAppId: string | null = null;
  twitterUsername: string | null = null;
  twitterRelatedUsernames: string[] | null = null;
  socialHashTags: string[] | null = null;
  /** Addresses of the scripts behind the share buttons; the page's policy lists their hosts. */
  facebookScriptUrl: string | null = null;
  twitterScriptUrl: string | null = null;

  companionAppScheme: string | null = null;
  companionAppHost: string | null = null;
  companionAppAndroidStoreUrl: string | null = null;
  companionAppAppleStoreUrl: string | null = null;

  enableVisa: boolean | null = null;
  enableMastercard: boolean | null = null;
  enableAmericanExpress: boolean | null = null;

  chromecastReceiverAppId: string | null = null;
  chromecastMessageNamespace: string | null = null;

  /** The service's configuration, as it came. */
  zxol: ServerConfiguration | null = null;
  /** The build's version, and behind it the service's own once that is known. */
  appVersion = App.version;

  /** The app can't show anything without the services. */
  override isComplete(): boolean {
    return Boolean(this.dataServiceUrl && this.cdnDataServiceUrl);
  }
}
