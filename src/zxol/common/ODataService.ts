import type { ODataLoader } from "odata/ODataLoader";
import { ODataService as Service } from "odata/ODataService";
import type { Query } from "odata/Query";
import type { Config } from "zxol/config/Config";
import { LaunchParams } from "zxol/util/LaunchParams";

/** The store's data service, or its copy on the delivery host. Every request tells it the app's version. */
export class ODataService extends Service {
  constructor(
    serviceUrl: string,
    private readonly config: Pick<Config, "appVersion">,
    /** False for the delivery host: a read without that header needs no preflight. */
    private readonly declaresContent = true,
    private readonly useCacheBuster = LaunchParams.useCacheBuster,
  ) {
    super(serviceUrl);
  }

  override createLoader(query: Query): ODataLoader {
    const loader = super.createLoader(query);
    loader.declaresContent = this.declaresContent;
    return loader;
  }

  protected override addressOf(query: Query, format: string | null): string {
    if (this.useCacheBuster && !query.single) query.parameter("t", Date.now());
    if (format) query.format(format);
    return super.addressOf(query.parameter("v", this.config.appVersion), format);
  }
}
