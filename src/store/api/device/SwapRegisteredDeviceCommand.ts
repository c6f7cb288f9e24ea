import { AccountAction } from "store/api/account/AccountAction";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** Opens the chooser that answers the request. */
export class SwapRegisteredDeviceCommand extends Command {
  private readonly triggerAction = need(TriggerAction);

  override execute(): void {
    this.triggerAction.dispatch(AccountAction.SwapRegisteredDevice);
  }
}
