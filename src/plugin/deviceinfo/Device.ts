import { Handset } from "handset/api/Handset";

export class Device {
  static readonly ActionIsTablet = "isTablet";

  /** A phone that doesn't say is a phone. */
  static isTablet(callback: (isTablet: boolean) => void): void {
    Handset.ask(callback, false, "DeviceInfo", Device.ActionIsTablet);
  }
}
