import { DeviceModel as StoreDeviceModel } from "store/api/device/DeviceModel";
import type { Registrations } from "zmvc/Registrations";
import { DeviceModel } from "zxol/device/DeviceModel";
import { LoadDeviceType } from "zxol/device/LoadDeviceType";
import { LoadDeviceTypeCommand } from "zxol/device/LoadDeviceTypeCommand";

/** What this device is, and which ones the account has. */
export const device: Registrations = {
  singletons: [DeviceModel],
  aliases: [[StoreDeviceModel, DeviceModel]],
  commands: [[LoadDeviceType, LoadDeviceTypeCommand]],
};
