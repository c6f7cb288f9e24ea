import { Handset } from "handset/api/Handset";

export class Device {
  static readonly ActionIsTablet = "isTablet";

  /** A device that doesn't answer counts as a phone. */
  static isTablet(callback: (isTablet: boolean) => void): void {
    Handset.ask(callback, false, "DeviceInfo", Device.ActionIsTablet);
  }
}
