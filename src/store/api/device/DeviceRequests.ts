import { ResponderSignal0, ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import type { DeviceInfo } from "store/api/device/DeviceInfo";
import type { DeviceModel } from "store/api/device/DeviceModel";
import { TDevice } from "store/api/device/TDevice";

export class LoadDeviceInfo extends ResponderSignal0<DeviceInfo> {}

export class RefreshDevices extends ResponderSignal0<DeviceModel> {}

export class RegisterDevice extends ResponderSignal1<TDevice, TDevice> {
  constructor() {
    super(TDevice);
  }
}

/** Takes the device and its new name. */
export class RenameDevice extends ResponderSignal2<TDevice, string, TDevice> {
  constructor() {
    super(TDevice, String);
  }
}

export class UnregisterDevice extends ResponderSignal1<TDevice, void> {
  constructor() {
    super(TDevice);
  }
}

/** Asks the user which device to give up. The chooser that it opens answers. */
export class SwapRegisteredDevice extends ResponderSignal0<TDevice> {}
