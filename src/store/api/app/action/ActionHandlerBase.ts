import type { Alert } from "app/alert/Alert";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { ActionHandler } from "store/api/app/action/ActionHandlers";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { TrackUsage, type TrackingEventType } from "store/api/app/analytics/TrackUsage";
import { CoreAction } from "store/api/CoreAction";
import type { TAction } from "store/api/TAction";
import { isOf, type EnumOf, type EnumValue } from "zcore/Enum";
import { need } from "zinject/need";

/** Serves the actions of one enumeration. */
export abstract class ActionHandlerBase<E extends object> implements ActionHandler {
  protected readonly triggerAction = need(TriggerAction);
  protected readonly trackUsage = need(TrackUsage);
  protected readonly raiseAlert = need(RaiseAlert);

  constructor(private readonly actionType: E) {}

  canHandle({ type }: TAction): boolean {
    return isOf(this.actionType, type);
  }

  handle({ type }: TAction): boolean | void {
    return isOf(this.actionType, type) && this.process(type);
  }

  /** Returns false for an action that it doesn't serve. */
  protected abstract process(action: EnumOf<E>): boolean | void;

  protected trigger(action: EnumValue): void {
    this.triggerAction.dispatch(action);
  }

  protected track(event: TrackingEventType): void {
    this.trackUsage.dispatch(event);
  }

  protected raise(alert: Alert): void {
    this.raiseAlert.dispatch(alert);
  }

  protected unavailable(): void {
    this.trigger(CoreAction.Unavailable);
  }
}
