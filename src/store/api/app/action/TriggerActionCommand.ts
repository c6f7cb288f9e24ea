import { ActionHandlers, ActionInterceptors, tellUnserved } from "store/api/app/action/ActionHandlers";
import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { TAction } from "store/api/TAction";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { isDevelopment } from "ztask/target/Param";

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
      const isServed = action.captured || this.actionHandlers.handle(action);
      if (isDevelopment && !isServed) tellUnserved(action.type);
    }
    action.target = null;
  }
}
