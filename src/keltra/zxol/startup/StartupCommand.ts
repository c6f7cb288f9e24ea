import { LoadAlerts } from "app/alert/LoadAlerts";
import { LoadConfig } from "app/config/LoadConfig";
import type { ActionSequence, Outcome, PhaseHandlers } from "app/mvc/ActionSequence";
import { CheckAppVersion } from "keltra/zxol/startup/CheckAppVersion";
import { FetchAhead } from "keltra/zxol/startup/FetchAhead";
import { App } from "store/api/App";
import { LoadFilters } from "store/api/category/CategoryRequests";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { need } from "zinject/need";
import { LoadZxolConfig } from "zxol/config/LoadZxolConfig";
import { LoadDeviceType } from "zxol/device/LoadDeviceType";
import { LoadNavigation } from "zxol/navigation/LoadNavigation";
import { LoadSitemap } from "zxol/page/LoadSitemap";
import { Configurator } from "zxol/startup/Configurator";
import { LoadLanguageMap } from "zxol/startup/LoadLanguageMap";
import { StartupCommand as StartupCommandBase } from "zxol/startup/StartupCommand";

/** The phases of the firm's start-up, in their order. What they load is on its way before their turn comes. */
export class StartupCommand extends StartupCommandBase {
  private readonly loadConfig = need(LoadConfig);
  private readonly loadAlerts = need(LoadAlerts);
  private readonly loadDeviceType = need(LoadDeviceType);
  private readonly checkAppVersion = need(CheckAppVersion);
  private readonly loadZxolConfig = need(LoadZxolConfig);
  private readonly loadSitemap = need(LoadSitemap);
  private readonly loadFilters = need(LoadFilters);
  private readonly loadLanguageMap = need(LoadLanguageMap);
  private readonly loadNavigation = need(LoadNavigation);

  protected override populateSequence(sequence: ActionSequence): void {
    const { injector } = this;
    const { baseUrl } = App;
    const add = <R>(key: string, action: () => Outcome<R> | null | void, handlers?: PhaseHandlers<R>) =>
      sequence.add(LocaleStrings.get(`startup-${key}`), action, handlers);

    add("loading-configuration", () => this.loadConfig.dispatch(`${baseUrl}config.live.json`));
    add("registering-alerts", () => this.loadAlerts.dispatch(`${baseUrl}alerts.json`));
    add("configuring", () => injector.instantiate(Configurator).configure());
    add("determining-device", () => this.loadDeviceType.dispatch());
    add("check-app-version", () => this.checkAppVersion.dispatch());
    add("loading-zxol-configuration", () => this.loadZxolConfig.dispatch(), {
      completed: () => injector.instantiate(FetchAhead).store(),
    });
    add("loading-site-map", () => this.loadSitemap.dispatch());
    add("loading-filters", () => this.loadFilters.dispatch());
    add("loading-language-map", () => this.loadLanguageMap.dispatch(`${baseUrl}languages.json`));
    this.addSignIn(sequence);
    add("loading-navigation", () => this.loadNavigation.dispatch());
    add("complete", () => App.launch());
    add("launching", () => null);
  }
}
