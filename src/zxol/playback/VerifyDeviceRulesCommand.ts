import { Alert } from "app/alert/Alert";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { ActionSequence } from "app/mvc/ActionSequence";
import {
  Notification,
  NotificationModel,
  NotificationType,
} from "store/api/app/notification/NotificationModel";
import {
  RefreshDevices,
  RegisterDevice,
  SwapRegisteredDevice,
  UnregisterDevice,
} from "store/api/device/DeviceRequests";
import type { TDevice } from "store/api/device/TDevice";
import { Calendar } from "store/api/util/Calendar";
import { need } from "zinject/need";
import { DeviceModel } from "zxol/device/DeviceModel";
import { VerifyPlaybackRulesCommand } from "zxol/playback/VerifyPlaybackRulesCommand";

/** For stores whose customers play on registered devices alone: registers this one, if need be in place of another. */
export class VerifyDeviceRulesCommand extends VerifyPlaybackRulesCommand {
  private readonly deviceModel = need(DeviceModel);
  private readonly notificationModel = need(NotificationModel);
  private readonly raiseAlert = need(RaiseAlert);
  private readonly refreshDevices = need(RefreshDevices);
  private readonly registerDevice = need(RegisterDevice);
  private readonly swapRegisteredDevice = need(SwapRegisteredDevice);
  private readonly unregisterDevice = need(UnregisterDevice);

  protected override populateSequence(sequence: ActionSequence): void {
    if (this.deviceModel.rules.enabled) {
      sequence.add("Refresh devices", () => this.refreshDevices.dispatch());
      sequence.add("Check device playback rules", () => this.checkDevice(sequence));
    }
    super.populateSequence(sequence);
  }

  private checkDevice(sequence: ActionSequence): void {
    const { currentDevice, rules, numRegistered } = this.deviceModel;
    const { maxRegisteredDevices: most } = rules;
    if (!currentDevice)
      this.refuse(-1, "Device Not Recognised", "We were unable to detect your device type.");
    else if (currentDevice.isRegistered) return;
    else if (!rules.canRegisterDevice())
      this.refuse(
        Alert.UNAVAILABLE,
        "Unable to Register Device",
        `Unfortunately a maximum of <b>${rules.maxRegistrationsPerPeriod}</b> devices are already registered to ` +
          `watch content for this period.\n\nYou can next register a device on ` +
          `<b>${Calendar.getDateLabel(rules.currentRegistrationWindow.end)}</b>.`,
      );
    else if (most === -1 || numRegistered < most) this.addRegistration(sequence, currentDevice);
    else if (rules.canDeregisterDevice()) {
      this.addSwap(sequence);
      this.addRegistration(sequence, currentDevice);
    } else
      this.refuse(
        Alert.UNAVAILABLE,
        "Unable to De-Register Device",
        `Unfortunately a maximum of <b>${most}</b> devices are already registered to watch content.\n\n` +
          `You have also reached the maximum number of <b>${rules.maxDeregistrationsPerPeriod}</b> device ` +
          `de-registrations this period. You can next de-register a device on ` +
          `<b>${Calendar.getDateLabel(rules.currentDeregistrationWindow.end)}</b>.`,
      );
  }

  private addSwap(sequence: ActionSequence): void {
    let chosen: TDevice;
    sequence.add(
      "Prompting user to select device to deregister",
      () => this.swapRegisteredDevice.dispatch(),
      {
        completed: (device) => (chosen = device),
      },
    );
    sequence.add("Unregister device", () => this.unregisterDevice.dispatch(chosen));
  }

  private addRegistration(sequence: ActionSequence, device: TDevice): void {
    sequence.add("Registering current device", () => this.registerDevice.dispatch(device), {
      completed: () => {
        const { numRegistered, rules } = this.deviceModel;
        const { maxRegisteredDevices: most } = rules;
        const count = most === -1 ? numRegistered : `${numRegistered} of ${most}`;
        const subline = `${count} devices registered for watching content.`;
        const title = "Device Registration Successful";
        this.notificationModel.raise(new Notification("", { type: NotificationType.Info, title, subline }));
      },
    });
  }

  /** Tells the user why the device can't play, and cancels the playback. */
  private refuse(id: number, title: string, body: string): void {
    this.raiseAlert.dispatch(new Alert(id, { title, body }));
    this.cancel();
  }
}
