import { AccountAction } from "store/api/account/AccountAction";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";

/** Opens the chooser, which answers. */
export class SwapRegisteredDeviceCommand extends Command {
  triggerAction!: TriggerAction;

  static override inject(): Injects<SwapRegisteredDeviceCommand> {
    return { triggerAction: TriggerAction };
  }

  override execute(): void {
    this.triggerAction.dispatch(AccountAction.SwapRegisteredDevice);
  }
}
