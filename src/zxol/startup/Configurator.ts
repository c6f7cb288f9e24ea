import { GoogleAnalytics } from "ga/GoogleAnalytics";
import { PageLibrary } from "ga/PageLibrary";
import { Tracker } from "ga/Tracker";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { Widevine } from "store/api/playback/DrmSettings";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { SocialMediaSettings } from "store/api/social/SocialMediaSettings";
import { Browser } from "store/api/util/Browser";
import { Currencies } from "store/api/util/Currencies";
import { whenAtRest } from "zcore/util/idle";
import { need } from "zinject/need";
import { Actor } from "zmvc/impl/Actor";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { Config } from "zxol/config/Config";
import { Resource } from "zxol/util/Resource";
import { ZxolOffers } from "zxol/util/ZxolOffers";

/** Passes the settings on to the models that need them. A setting that the file leaves out changes nothing. */
export class Configurator extends Actor {
  private readonly config = need(Config);
  private readonly socialSettings = need(SocialMediaSettings);
  private readonly supportedCreditCards = need(SupportedCreditCards);
  private readonly staticPaths = need(StaticPaths);
  private readonly playbackModel = need(PlaybackModel);
  private readonly googleAnalytics = need(GoogleAnalytics);
  private readonly showCurrentPage = need(ShowCurrentPage);

  configure(): void {
    const { config } = this;
    Resource.env = config.environment ?? "";
    FilterFormatter.ratingSystem = config.ratingSystem ?? FilterFormatter.ratingSystem;
    if (config.currency) {
      Currencies.defaultCurrency = ZxolOffers.currencyCodeToSymbol(config.currency);
      Currencies.defaultCode = config.currency.toUpperCase();
    }
    this.configureSocialSettings();
    this.configurePlayback();
    this.configureCreditCards();
    this.configureWebsite();
    this.configureCompanionApp();
    this.configureAnalytics();
  }

  private configureSocialSettings(): void {
    const { config, socialSettings } = this;
    socialSettings.facebookUsername = config.facebookUsername ?? "";
    socialSettings.facebookAppId = config.facebookAppId ?? "";
    socialSettings.twitterUsername = config.twitterUsername ?? "";
    socialSettings.twitterRelatedUsernames = config.twitterRelatedUsernames ?? [];
    socialSettings.hashTags = config.socialHashTags ?? [];
    socialSettings.facebookScript = config.facebookScriptUrl ?? "";
    socialSettings.twitterScript = config.twitterScriptUrl ?? "";
  }

  private configurePlayback(): void {
    const { config, playbackModel } = this;
    const widevine = (playbackModel.widevine ??= new Widevine());
    widevine.licenseProxyUrl = Browser.isChrome()
      ? config.widevineModularLicenseProxyUrl
      : config.widevineLicenseProxyUrl;
    widevine.portal = config.widevinePortal;
  }

  private configureCreditCards(): void {
    const { config, supportedCreditCards: cards } = this;
    cards.visa = config.enableVisa ?? cards.visa;
    cards.mastercard = config.enableMastercard ?? cards.mastercard;
    cards.americanExpress = config.enableAmericanExpress ?? cards.americanExpress;
  }

  private configureWebsite(): void {
    const { config, staticPaths } = this;
    config.websiteUrl ??= config.domain && `https://${config.domain}`;
    staticPaths.websiteUrl = config.websiteUrl ?? "";
  }

  private configureCompanionApp(): void {
    const { config, staticPaths } = this;
    const { companionAppScheme: scheme, companionAppHost: host } = config;
    if (scheme) Browser.schemes.add(`${scheme}:`);
    staticPaths.companionAppBasePath = scheme && host ? `${scheme}://${host}` : null;
    staticPaths.companionAppAndroidStoreUrl = config.companionAppAndroidStoreUrl;
    staticPaths.companionAppAppleStoreUrl = config.companionAppAppleStoreUrl;
  }

  /** Sets up the analytics, if the settings name a property for them. */
  private configureAnalytics(): void {
    const { config, injector, googleAnalytics } = this;
    if (!config.gaToken) return;
    injector.mapValue(Tracker, googleAnalytics.getTracker(config.gaToken));
    this.showCurrentPage.completed.addOnce(() => whenAtRest(() => PageLibrary.load()));
  }
}
