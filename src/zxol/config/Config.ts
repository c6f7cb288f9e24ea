import { Config as AppConfig } from "app/config/Config";
import { App } from "store/api/App";
import type { ServerConfiguration } from "zxol/config/ServerConfiguration";

/** The settings: what the file says, and the version that the service is told. What the file leaves out is null. */
export class Config extends AppConfig {
  environment: string | null = null;
  domain: string | null = null;
  /** Where people manage their account in a browser. */
  websiteUrl: string | null = null;
  dataServiceUrl: string | null = null;
  /** The delivery host's copy, for what is the same for everybody. */
  cdnDataServiceUrl: string | null = null;

  gaToken: string | null = null;
  gaDebug = false;

  widevineLicenseProxyUrl: string | null = null;
  widevineModularLicenseProxyUrl: string | null = null;
  widevinePortal: string | null = null;
  /** Stands before the addresses that advertisers want called. */
  proxy: string | null = null;

  /** Whose ratings count here. */
  ratingSystem: string | null = null;
  currency: string | null = null;

  // From 1 to 100, as texts.
  imageQualityBanner: string | null = null;
  imageQualityWallpaper: string | null = null;
  /** Where none of the others is set. */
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

  /** What the service lays down, as it came. */
  zxol: ServerConfiguration | null = null;
  /** The build's version, and behind it the service's own once that is known. */
  appVersion = App.version;

  /** There is nothing to show without the services. */
  override isComplete(): boolean {
    return Boolean(this.dataServiceUrl && this.cdnDataServiceUrl);
  }
}
