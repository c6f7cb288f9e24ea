import type { Config } from "app/config/Config";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";

/** Reads a file of settings into the configuration. Takes its address. */
export class LoadConfig extends ResponderSignal1<string, Config> {
  constructor() {
    super(String);
  }
}
