import { matches, type EnumValue } from "zcore/Enum";
import { Signal, type Listener } from "zsignal/Signal";
import { Slot } from "zsignal/Slot";

/** What an event signal carries: a kind of event, who announced it first, and who passes it on now. */
export class Event<T extends EnumValue = EnumValue> {
  signal: object | null = null;
  target: unknown = null;
  currentTarget: unknown = null;

  constructor(readonly type: T) {}
}

/** An owner's parent that takes part in the bubbling of events. Returning true lets the event go on. */
export interface EventDispatcher {
  dispatchEvent(event: Event): boolean;
}

export class EventSlot<E extends Event> extends Slot<[E]> {
  private filterType: EnumValue | null = null;

  /** Only events of this type reach the listener; null arguments of the type match any. */
  forType(type: E["type"]): this {
    this.filterType = type;
    return this;
  }

  override execute(event: E): void {
    if (this.filterType === null || matches(this.filterType, event.type)) super.execute(event);
  }
}

/** A signal of events, owned by the object that announces them. */
export class EventSignal<E extends Event = Event> extends Signal<[E]> {
  constructor(readonly target: object) {
    super();
  }

  override add(listener: Listener<[E]>): EventSlot<E> {
    return super.add(listener) as EventSlot<E>;
  }

  override addOnce(listener: Listener<[E]>): EventSlot<E> {
    return super.addOnce(listener) as EventSlot<E>;
  }

  override dispatch(event: E): void {
    event.signal ??= this;
    event.target ??= this.target;
    event.currentTarget = this.target;
    super.dispatch(event);
  }

  dispatchType(type: E["type"]): void {
    if (this.slots.head) this.dispatch(new Event(type) as E);
  }

  /** Dispatches, then hands the event up the owner's parents until one of them returns false. */
  bubble(event: E): void {
    this.dispatch(event);
    for (let at = parentOf(this.target); at; at = parentOf(at)) {
      if (!("dispatchEvent" in at)) continue;
      event.currentTarget = at;
      if (!(at as EventDispatcher).dispatchEvent(event)) return;
    }
  }

  bubbleType(type: E["type"]): void {
    this.bubble(new Event(type) as E);
  }

  protected override createSlot(listener: Listener<[E]>, once: boolean, priority: number): EventSlot<E> {
    return new EventSlot(this, listener, once, priority);
  }
}

function parentOf(object: object): object | null {
  return (object as { parent?: object | null }).parent ?? null;
}
