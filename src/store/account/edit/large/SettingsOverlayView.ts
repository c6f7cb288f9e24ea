import type { TDevice } from "store/api/device/TDevice";
import type { DeviceModel } from "store/api/device/DeviceModel";
import { dp } from "app/style/Styles";
import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { AccountSettingsView } from "store/account/edit/AccountSettingsView";
import { CurrentDeviceView } from "store/account/edit/device/CurrentDeviceView";
import {
  ConfirmRenameButton,
  DeregisterButton,
  RegisterButton,
} from "store/account/edit/device/DeviceButtons";
import type { DeviceState } from "store/account/edit/device/DeviceRegistrationDetails";
import type { NewName } from "store/account/edit/device/DeviceNameInput";
import { RegisteredDevicesView } from "store/account/edit/device/RegisteredDevicesView";
import { FormHeading } from "store/account/edit/FormHeading";
import { set } from "zcore/set";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { DataContainer } from "zui/core/DataContainer";

/** The account's devices, and below them its settings. */
export class SettingsOverlayView extends TitledOverlayViewBase {
  registerDeviceActioned: (() => void) | null = null;
  deregisterDeviceActioned: ((device: TDevice) => void) | null = null;
  renameDeviceActioned: ((newName: NewName) => void) | null = null;

  readonly devices = new RegisteredDevicesView();
  readonly settings = new AccountSettingsView();
  private readonly currentDevice = new CurrentDeviceView();
  private readonly sections = new DataContainer();

  constructor() {
    super();
    const { content, sections } = this;
    set(content.layout, { spacing: dp(8), paddingBottom: dp(40) });
    content.addComponent(new FormHeading("Devices", ""));
    content.addComponent(sections, { left: 0, right: 0, resizeY: true });
    set(sections.layout, { enabled: true, spacing: dp(16) });
    sections.addComponent(this.involve(this.devices));
    content.addComponent(this.settings).layout.paddingTop = dp(24);
    this.dispatcher.add((_event, button) => {
      if (button instanceof DeregisterButton) this.deregisterDeviceActioned?.(button.data as TDevice);
      else if (button instanceof RegisterButton) this.registerDeviceActioned?.();
      else if (button instanceof ConfirmRenameButton) this.renameDeviceActioned?.(button.data as NewName);
      else return false;
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  showDevices(model: DeviceModel, state: Pick<DeviceState, "isBusy" | "isPrimary">): void {
    const { sections, currentDevice } = this;
    this.devices.show(model, state);
    if (!model.currentDevice || model.currentDevice.isRegistered) sections.removeComponent(currentDevice);
    else {
      currentDevice.show(model, state.isBusy);
      if (currentDevice.container !== sections) sections.addComponentAt(currentDevice, 0);
    }
  }
}
