import { dp } from "app/style/Styles";
import { RegisterButton } from "store/account/edit/device/DeviceButtons";
import { DevicePanel } from "store/account/edit/device/DevicePanel";
import { DeviceRow, TEXT } from "store/account/edit/device/DeviceRow";
import type { DeviceModel } from "store/api/device/DeviceModel";
import { TAction } from "store/api/TAction";
import { StoreAction } from "store/app/action/StoreAction";
import { FormNote } from "store/purchase/form/FormNote";
import { LinkTextButton } from "store/view/control/LinkTextButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";

/** The current device while it isn't registered, with a button to register it or the reason why it can't be. */
export class CurrentDeviceView extends DevicePanel {
  private readonly row = this.addComponent(new CurrentDeviceDetail());

  constructor() {
    super();
    this.layout.paddingTop = 0;
  }

  show(model: DeviceModel, isBusy: boolean): void {
    this.row.show(model, isBusy);
  }
}

class CurrentDeviceDetail extends DeviceRow {
  private readonly registerButton = this.addComponent(new RegisterButton(), { right: 0, y: dp(20) });
  private readonly reason = this.addComponent(new FormNote(""), { left: TEXT, right: 0, y: dp(66) });
  private readonly moreInfo = this.addComponent(new LinkTextButton(), { x: TEXT, y: dp(108) });

  constructor() {
    super();
    this.title.y = dp(34);
    set(this.current, { left: TEXT, right: TEXT, y: dp(18) });
    Texts.h4(this.moreInfo.label);
    this.moreInfo.updateLabel("<u>find out more</u>");
    this.moreInfo.data = TAction.as(StoreAction.ShowDevicesInfo);
  }

  show({ currentDevice, numRegistered, rules }: DeviceModel, isBusy: boolean): void {
    const { maxRegisteredDevices: most } = rules;
    const hasRoom = most < 0 || numRegistered < most;
    if (currentDevice) this.showDevice(currentDevice);
    set(this.registerButton, { visible: hasRoom, enabled: !isBusy && rules.canRegisterDevice() });
    this.reason.value = `To register this device, first remove a device below. Only ${most} devices can be registered for watching content.`;
    this.reason.visible = this.moreInfo.visible = !hasRoom;
    this.height = dp(hasRoom ? 72 : 140);
  }
}
