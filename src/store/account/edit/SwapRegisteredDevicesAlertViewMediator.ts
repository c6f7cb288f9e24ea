import { DeviceModel } from "store/api/device/DeviceModel";
import { SwapRegisteredDevice } from "store/api/device/DeviceRequests";
import type { TDevice } from "store/api/device/TDevice";
import type { SwapRegisteredDevicesAlertViewDefault } from "store/account/edit/SwapRegisteredDevicesAlertViewDefault";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Answers the request with the device that the user chooses. Closing the alert without a choice cancels it. */
export class SwapRegisteredDevicesAlertViewMediator extends Mediator<SwapRegisteredDevicesAlertViewDefault> {
  private readonly deviceModel = need(DeviceModel);
  private readonly swapRegisteredDevice = need(SwapRegisteredDevice);

  override onRegister(): void {
    const { view, deviceModel, swapRegisteredDevice } = this;
    const alert = view.data;
    if (!alert) return;
    view.showDevices(deviceModel.registeredDevices, deviceModel.rules);
    alert.state.destroy ??= () => swapRegisteredDevice.cancel();
    this.wire(view, {
      submitted: ({ device }) => {
        swapRegisteredDevice.complete((device as { value: TDevice }).value);
        alert.close?.();
      },
    });
  }
}
