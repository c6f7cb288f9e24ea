import { isOf, same } from "zcore/Enum";
import type { Token } from "zcore/Type";

/** Returning true keeps the event from travelling further up. */
export type EventListener<E, O> = (event: E, origin: O) => boolean | void;

interface Registration<O> {
  readonly listener: EventListener<never, O>;
  readonly once: boolean;
  readonly type: unknown;
  /** Whether a listener added by `addOnce` has been called. */
  isOver?: boolean;
}

/**
 * Listeners for events of any kind. A listener asks for a class, an enumeration or one of its values, or gets every
 * event.
 */
export class Dispatcher<O = unknown> {
  /** Never changed in place: a running dispatch goes on over the list it began with. */
  private listeners: readonly Registration<O>[] = [];

  add<E>(listener: EventListener<E, O>, type?: NoInfer<Token<E> | E>): void {
    this.registerListener(listener, false, type);
  }

  addOnce<E>(listener: EventListener<E, O>, type?: NoInfer<Token<E> | E>): void {
    this.registerListener(listener, true, type);
  }

  remove(listener: EventListener<never, O>): void {
    this.listeners = this.listeners.filter((other) => other.listener !== listener);
  }

  removeAll(): void {
    this.listeners = [];
  }

  /** Returns whether a listener returned true. The others are called all the same. */
  dispatch(event?: unknown, origin?: O): boolean {
    let stopped = false;
    for (const registration of this.listeners) {
      const { listener, once, type } = registration;
      if (type != null && event != null && !matches(type, event)) continue;
      if (registration.isOver) continue; // the event came by a dispatch within this one
      if (once) {
        registration.isOver = true;
        this.remove(listener);
      }
      if (listener(event as never, origin as O) === true) stopped = true;
    }
    return stopped;
  }

  has(listener: EventListener<never, O>): boolean {
    return this.listeners.some((other) => other.listener === listener);
  }

  /** Whether a listener asked for events like this one. */
  hasType(event: unknown): boolean {
    return this.listeners.some(({ type }) => type != null && matches(type, event));
  }

  private registerListener(listener: EventListener<never, O>, once: boolean, type: unknown): void {
    const registered = this.listeners.find((other) => other.listener === listener);
    if (!registered) this.listeners = [...this.listeners, { listener, once, type }];
    else if (registered.once !== once)
      throw new Error(
        once
          ? "You cannot add() then addOnce() the same listener without removing the relationship first."
          : "You cannot addOnce() then add() the same listener without removing the relationship first.",
      );
  }
}

function matches(type: unknown, event: unknown): boolean {
  if (typeof type === "function") return event instanceof type;
  return same(type, event) || isOf(type as object, event);
}
