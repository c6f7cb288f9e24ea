import { DeviceModel as StoreDeviceModel } from "store/api/device/DeviceModel";
import { isText, LocalStorage } from "zdata/LocalStorage";

const KEY = "DeviceType";

/** The account's devices, and the service's name for the type of this one, which is stored for good. */
export class DeviceModel extends StoreDeviceModel {
  private readonly storage = new LocalStorage("zxol.device.DeviceModel", { accepts: isText });

  get deviceType(): string | null {
    const { storage } = this;
    return storage.exists(KEY) ? (storage.get(KEY) as string) : null;
  }

  set deviceType(type: string | null) {
    const { storage } = this;
    if (type === null) storage.remove(KEY);
    else storage.set(KEY, type);
    storage.save();
  }
}
