import type { Injects } from "zinject/Injects";
import { TriggerMap } from "zmvc/base/TriggerMap";
import { Command } from "zmvc/impl/Command";

/** The work that a trigger calls for. No signal is dispatched for it. */
export abstract class TriggerCommand extends Command {
  triggerMap!: TriggerMap;
  trigger: unknown = null;

  static override inject(): Injects<TriggerCommand> {
    return { triggerMap: TriggerMap };
  }

  protected dispatch(trigger: string | object): void {
    this.triggerMap.dispatch(trigger);
  }
}
