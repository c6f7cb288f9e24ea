import { ActionHandlers, ActionInterceptors } from "store/api/app/action/ActionHandlers";
import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { TAction } from "store/api/TAction";
import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";

export class TriggerActionCommand extends Command {
  action!: TAction;
  actionInterceptors!: ActionInterceptors;
  actionHandlers!: ActionHandlers;
  impressionTracker!: ImpressionTracker | null;

  static override inject(): Injects<TriggerActionCommand> {
    return {
      action: TAction,
      actionInterceptors: ActionInterceptors,
      actionHandlers: ActionHandlers,
      impressionTracker: ImpressionTracker,
    };
  }

  override execute(): void {
    const { action } = this;
    if (!action.captured) {
      this.impressionTracker?.trackAction(action);
      this.actionInterceptors.handle(action);
      if (!action.captured) this.actionHandlers.handle(action);
    }
    action.target = null;
  }
}
