import type { ActionSequence } from "app/mvc/ActionSequence";
import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { DeviceInfo } from "store/api/device/DeviceInfo";
import { LoadDeviceInfo } from "store/api/device/DeviceRequests";
import type { TDevice } from "store/api/device/TDevice";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { deviceFrom, type DeviceRecord } from "zxol/device/deviceFrom";
import { DeviceModel } from "zxol/device/DeviceModel";
import { readEach } from "zxol/util/readEach";

/** Reads the account's devices anew, and finds this one among them. */
export class RefreshDevicesCommand extends AccountCommand<DeviceModel> {
  static query(): Query {
    return Query.on("Devices");
  }

  private readonly deviceModel = need(DeviceModel);
  private readonly loadDeviceInfo = need(LoadDeviceInfo);

  private deviceInfo = DeviceInfo.NULL;

  protected override addCustomSteps(sequence: ActionSequence): void {
    sequence.add("Loading Device Info", () => this.loadDeviceInfo.dispatch(), {
      completed: (info) => (this.deviceInfo = info),
    });
  }

  protected override execute2(): void {
    this.ask(RefreshDevicesCommand.query());
  }

  protected override loadCompleted({ results }: Results<DeviceRecord>): void {
    const { deviceModel } = this;
    deviceModel.devices = readEach(results, deviceFrom);
    deviceModel.currentDevice = this.findCurrent();
    this.completed(deviceModel);
  }

  /** Finds this device in the account, or else describes it, so that it can be registered. */
  private findCurrent(): TDevice | null {
    const { deviceInfo, deviceModel } = this;
    if (deviceInfo === DeviceInfo.NULL) return null;
    const { id, title } = deviceInfo;
    const { deviceType } = deviceModel;
    return (
      deviceModel.devices.filter(({ serialNumber }) => serialNumber === id).pop() ??
      deviceFrom({ Id: id, SerialNumber: id, Label: title || deviceType, DeviceTypeId: deviceType })
    );
  }
}
