import type { TAction } from "store/api/TAction";

export interface ActionHandler {
  canHandle(action: TAction): boolean;
  handle(action: TAction): void;
}

/** Those who serve actions. An action goes to the first who can handle it, so their order counts. */
export class ActionHandlers {
  private readonly handlers: ActionHandler[] = [];

  add(handler: ActionHandler): void {
    this.handlers.push(handler);
  }

  [Symbol.iterator](): Iterator<ActionHandler> {
    return this.handlers[Symbol.iterator]();
  }

  /** Hands the action to whoever serves it, if anybody does. */
  handle(action: TAction): void {
    this.handlers.find((handler) => handler.canHandle(action))?.handle(action);
  }
}

/** Those who see an action first, and may capture it: they turn it into a move to another page. */
export class ActionInterceptors extends ActionHandlers {}
