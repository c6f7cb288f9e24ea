import { need } from "zinject/need";
import { TriggerMap } from "zmvc/base/TriggerMap";
import { Command } from "zmvc/impl/Command";

/** The work that a trigger calls for. No signal is dispatched for it. */
export abstract class TriggerCommand extends Command {
  protected readonly triggerMap = need(TriggerMap);
  trigger: unknown = null;

  protected dispatch(trigger: string | object): void {
    this.triggerMap.dispatch(trigger);
  }
}
