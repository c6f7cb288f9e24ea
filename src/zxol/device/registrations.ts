import { DeviceModel as StoreDeviceModel } from "store/api/device/DeviceModel";
import {
  RefreshDevices,
  RegisterDevice,
  RenameDevice,
  SwapRegisteredDevice,
  UnregisterDevice,
} from "store/api/device/DeviceRequests";
import { SwapRegisteredDeviceCommand } from "store/api/device/SwapRegisteredDeviceCommand";
import type { Registrations } from "zmvc/Registrations";
import { DeviceModel } from "zxol/device/DeviceModel";
import { LoadDeviceType } from "zxol/device/LoadDeviceType";
import { LoadDeviceTypeCommand } from "zxol/device/LoadDeviceTypeCommand";
import { RefreshDevicesCommand } from "zxol/device/RefreshDevicesCommand";
import { RegisterDeviceCommand } from "zxol/device/RegisterDeviceCommand";
import { RenameDeviceCommand } from "zxol/device/RenameDeviceCommand";
import { UnregisterDeviceCommand } from "zxol/device/UnregisterDeviceCommand";

export const device: Registrations = {
  singletons: [DeviceModel],
  aliases: [[StoreDeviceModel, DeviceModel]],
  commands: [
    [LoadDeviceType, LoadDeviceTypeCommand],
    [RefreshDevices, RefreshDevicesCommand],
    [RegisterDevice, RegisterDeviceCommand],
    [RenameDevice, RenameDeviceCommand],
    [UnregisterDevice, UnregisterDeviceCommand],
    [SwapRegisteredDevice, SwapRegisteredDeviceCommand],
  ],
};
