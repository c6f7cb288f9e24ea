import { ServiceCommand } from "app/mvc/ServiceCommand";
import { DeviceInfo } from "store/api/device/DeviceInfo";

/** The phone tells no id that the service would know it by. */
export class LoadDeviceInfoCommand extends ServiceCommand<DeviceInfo> {
  override execute(): void {
    this.completed(DeviceInfo.NULL);
  }
}
