import { Query } from "odata/Query";
import { TDevice } from "store/api/device/TDevice";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { deviceFrom, type DeviceRecord } from "zxol/device/deviceFrom";
import { DeviceModel } from "zxol/device/DeviceModel";

export class RegisterDeviceCommand extends AccountCommand<TDevice> {
  private readonly device = need(TDevice);
  private readonly deviceModel = need(DeviceModel);

  protected override execute2(): void {
    const { device, deviceModel } = this;
    device.type = deviceModel.deviceType ?? "";
    this.ask(Query.on("RegisterDevice"), "POST", {
      DeviceTypeId: device.type,
      Label: createUniqueName(device.title, deviceModel.devices),
      SerialNumber: device.serialNumber,
      UserAccountId: this.accountModel.accountId,
    });
  }

  /** Replaces a device with the same id: one that was unregistered before gets its old id back. */
  protected override loadCompleted(record: DeviceRecord): void {
    const { deviceModel } = this;
    const device = deviceFrom(record);
    deviceModel.devices = [...deviceModel.devices.filter(({ id }) => id !== device.id), device];
    const { currentDevice } = deviceModel;
    if (!currentDevice || currentDevice.serialNumber === device.serialNumber)
      deviceModel.currentDevice = device;
    this.completed(device);
  }
}

/** "Tablet" becomes "Tablet 4" where there is a "Tablet" or a "tablet 3". */
function createUniqueName(title: string, devices: readonly TDevice[]): string {
  const name = title.trim();
  const numbers = devices
    .filter((device) => device.title.slice(0, name.length).toLowerCase() === name.toLowerCase())
    .map((device) => /^(?: (\d\d?))?$/.exec(device.title.slice(name.length)))
    .filter((match) => match !== null)
    .map(([, number = "1"]) => Number(number));
  return numbers.length ? `${name} ${Math.max(1, ...numbers) + 1}` : name;
}
