import type { TAction } from "store/api/TAction";
import type { EnumValue } from "zcore/Enum";
import { Console } from "zconsole/Console";

export interface ActionHandler {
  canHandle(action: TAction): boolean;
  /** Returns false where it doesn't serve the action after all. */
  handle(action: TAction): boolean | void;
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

  /** Returns whether a handler has served the action. */
  handle(action: TAction): boolean {
    const handler = this.handlers.find((handler) => handler.canHandle(action));
    return handler !== undefined && handler.handle(action) !== false;
  }
}

/** Tells developers of an action that would vanish without a trace. */
export function tellUnserved({ name }: EnumValue): void {
  Console.warn(`No handler serves the action ${name}.`);
}

/** The handlers that see an action first, and may capture it to move to another page instead. */
export class ActionInterceptors extends ActionHandlers {}
