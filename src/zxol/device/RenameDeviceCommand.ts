import { entity, Query } from "odata/Query";
import { TDevice } from "store/api/device/TDevice";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";

export class RenameDeviceCommand extends AccountCommand<TDevice> {
  private readonly device = need(TDevice);
  private readonly newName = need(String);

  protected override execute2(): void {
    this.ask(Query.on(entity("Devices", this.device.id)).about("RenameDevice"), "POST", {
      Label: this.newName,
    });
  }

  protected override loadCompleted(): void {
    this.device.title = this.newName;
    this.completed(this.device);
  }
}
