import { ActionHandlers, ActionInterceptors } from "store/api/app/action/ActionHandlers";
import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { TAction } from "store/api/TAction";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

export class TriggerActionCommand extends Command {
  private readonly action = need(TAction);
  private readonly actionInterceptors = need(ActionInterceptors);
  private readonly actionHandlers = need(ActionHandlers);
  private readonly impressionTracker = need(ImpressionTracker);

  override execute(): void {
    const { action } = this;
    if (!action.captured) {
      this.impressionTracker.trackAction(action);
      this.actionInterceptors.handle(action);
      if (!action.captured) this.actionHandlers.handle(action);
    }
    action.target = null;
  }
}
