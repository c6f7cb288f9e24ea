import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import type { ServerConfiguration } from "zxol/config/ServerConfiguration";

/** Asks for what the service lays down; the answer is empty where it lays down nothing. */
export class LoadZxolConfig extends ResponderSignal0<ServerConfiguration> {}
