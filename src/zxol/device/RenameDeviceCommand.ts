import { entity, Query } from "odata/Query";
import { TDevice } from "store/api/device/TDevice";
import type { Injects } from "zinject/Injects";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class RenameDeviceCommand extends AccountCommand<TDevice> {
  device!: TDevice;
  newName!: string;

  protected readonly scope = TokenScope.Catalog;

  static override inject(): Injects<RenameDeviceCommand> {
    return { device: TDevice, newName: String };
  }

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
