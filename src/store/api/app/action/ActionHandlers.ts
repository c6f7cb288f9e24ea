import type { TAction } from "store/api/TAction";
import type { EnumValue } from "zcore/Enum";
import { Console } from "zconsole/Console";

export interface ActionHandler {
  canHandle(action: TAction): boolean;
  handle(action: TAction): void;
}

/** The handlers of actions. An action goes to the first that can handle it. */
export class ActionHandlers {
  private readonly handlers: ActionHandler[] = [];

  add(handler: ActionHandler): void {
    this.handlers.push(handler);
  }

  [Symbol.iterator](): Iterator<ActionHandler> {
    return this.handlers[Symbol.iterator]();
  }

  /** Ignores an action that has no handler. */
  handle(action: TAction): void {
    this.handlers.find((handler) => handler.canHandle(action))?.handle(action);
  }
}

/** Tells developers of an action that would vanish without a trace. */
export function tellUnserved({ name }: EnumValue): void {
  Console.warn(`No handler serves the action ${name}.`);
}

/** The handlers that see an action first, and may capture it to move to another page instead. */
export class ActionInterceptors extends ActionHandlers {}
