import { Entity } from "app/model/Entity";

/** The device that the app runs on. Its id is what the account's devices call their serial number. */
export class DeviceInfo extends Entity<string> {
  static readonly NULL = new DeviceInfo("null-device-info", "");
}
