import { ServiceCommand } from "app/mvc/ServiceCommand";
import { DeviceInfo } from "store/api/device/DeviceInfo";

/** Answers without data, since the phone has no id that the service would know. */
export class LoadDeviceInfoCommand extends ServiceCommand<DeviceInfo> {
  override execute(): void {
    this.completed(DeviceInfo.NULL);
  }
}
