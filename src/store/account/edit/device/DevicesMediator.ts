import type { Answer } from "app/mvc/Answer";
import type { ResponderSignal } from "app/mvc/ResponderSignal";
import type { SettingsOverlayView } from "store/account/edit/large/SettingsOverlayView";
import { SettingsMediator } from "store/account/edit/SettingsMediator";
import type { TProfile } from "store/api/account/profile/TProfile";
import { DeviceModel } from "store/api/device/DeviceModel";
import {
  RefreshDevices,
  RegisterDevice,
  RenameDevice,
  UnregisterDevice,
} from "store/api/device/DeviceRequests";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** Shows and changes the account's devices beside its settings. */
export class DevicesMediator extends SettingsMediator<SettingsOverlayView> {
  private readonly deviceModel = need(DeviceModel);
  private readonly refreshDevices = need(RefreshDevices);
  private readonly registerDevice = need(RegisterDevice);
  private readonly renameDevice = need(RenameDevice);
  private readonly unregisterDevice = need(UnregisterDevice);
  private readonly askUser = need(AskUser);

  /** Whether the account's devices have been loaded. */
  private isLoaded = false;

  override onRegister(): void {
    super.onRegister();
    const { view, deviceModel, refreshDevices, registerDevice, renameDevice, unregisterDevice } = this;
    this.wire(view, {
      registerDeviceActioned: () => {
        if (deviceModel.currentDevice) this.wait(registerDevice.dispatch(deviceModel.currentDevice));
      },
      renameDeviceActioned: ({ device, name }) => {
        if (name === device.title) view.devices.renamed(device);
        else this.wait(renameDevice.dispatch(device, name));
      },
      deregisterDeviceActioned: (device) =>
        this.askUser.confirmGrave({}, () => this.wait(unregisterDevice.dispatch(device))),
    });
    this.mediate(renameDevice.completed.add((device) => view.devices.renamed(device)));
    this.mediate(refreshDevices.completed.add(() => (this.isLoaded = true)));
    this.isLoaded = deviceModel.devices.length > 0;
    // The user may have left a change that is still under way.
    for (const { answers } of this.changes) for (const answer of answers) this.wait(answer);
    if (this.accountModel.active) this.wait(refreshDevices.dispatch());
  }

  protected override profileActivated(profile: TProfile): void {
    super.profileActivated(profile);
    this.showDevices();
  }

  private get changes(): readonly ResponderSignal[] {
    return [this.registerDevice, this.renameDevice, this.unregisterDevice];
  }

  private wait(answer: Answer): void {
    this.mediate(answer.settled.add(() => this.showDevices()));
    this.showDevices();
  }

  private showDevices(): void {
    const { view, deviceModel, refreshDevices } = this;
    const isBusy = this.changes.some(({ answers }) => answers.size > 0);
    const isPrimary = this.accountModel.isPrimaryProfileActive();
    if (this.isLoaded) view.showDevices(deviceModel, { isBusy, isPrimary });
    else if (refreshDevices.answers.size > 0) view.devices.say("Loading your devices…");
    else view.devices.say("Your devices could not be loaded.");
  }
}
