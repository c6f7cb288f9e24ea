import { entity, Query } from "odata/Query";
import { RefreshDevices } from "store/api/device/DeviceRequests";
import { TDevice } from "store/api/device/TDevice";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { DeviceModel } from "zxol/device/DeviceModel";

export class UnregisterDeviceCommand extends AccountCommand {
  private readonly device = need(TDevice);
  private readonly deviceModel = need(DeviceModel);
  private readonly refreshDevices = need(RefreshDevices);

  protected override execute2(): void {
    this.ask(Query.on(entity("Devices", this.device.id)).about("UnregisterDevice"), "POST");
  }

  /** Completes even if the list can't be reloaded: the device is unregistered by now. */
  protected override loadCompleted(): void {
    const { deviceModel, device } = this;
    deviceModel.devices = deviceModel.devices.filter(({ id }) => id !== device.id);
    this.refreshDevices.dispatch().finally(() => this.completed());
  }
}
