import type { ODataLoader } from "odata/ODataLoader";
import { ODataService as Service } from "odata/ODataService";
import type { Query } from "odata/Query";
import { App } from "store/api/App";
import { need } from "zinject/need";
import { Config } from "zxol/config/Config";
import { LaunchParams } from "zxol/util/LaunchParams";

/** The store's data service, where the settings say. Every request tells it the app's version. */
export class ODataService extends Service {
  protected readonly config = need(Config);

  constructor(private readonly useCacheBuster = LaunchParams.useCacheBuster) {
    super();
  }

  override get serviceUrl(): string {
    return this.config.dataServiceUrl ?? "";
  }

  protected override addressOf(query: Query, format: string | null): string {
    if (this.useCacheBuster && !query.single) query.parameter("t", Date.now());
    if (format) query.format(format);
    // The service knows a repeated try by its address. The build's version stays the same over a restart.
    const version = query.single ? App.version : this.config.appVersion;
    return super.addressOf(query.parameter("v", version), format);
  }
}

/** The service's copy on the delivery host. */
export class DeliveryService extends ODataService {
  override get serviceUrl(): string {
    return this.config.cdnDataServiceUrl ?? "";
  }

  /** Names no type of content, so that a read needs no preflight. */
  override createLoader(query: Query): ODataLoader {
    const loader = super.createLoader(query);
    loader.declaresContent = false;
    return loader;
  }
}
