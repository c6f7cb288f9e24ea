import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import type { ServerConfiguration } from "zxol/config/ServerConfiguration";

/** Loads the service's configuration, which is empty if the service has none. */
export class LoadZxolConfig extends ResponderSignal0<ServerConfiguration> {}
