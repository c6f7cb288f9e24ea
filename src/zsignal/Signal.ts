import type { Token } from "zcore/Type";
import { Slot } from "zsignal/Slot";
import { SlotList } from "zsignal/SlotList";

export type Listener<A extends readonly unknown[]> = (...values: A) => void;

/**
 * Calls its listeners in order, at once, with the dispatched values. The newest listener comes first;
 * once any listener has asked for a priority, higher priorities do.
 */
export class Signal<A extends readonly unknown[] = readonly unknown[]> {
  slots: SlotList<Slot<A>> = SlotList.NIL;
  private priorityBased = false;

  /** The classes of the dispatched values, in their order. The command map injects the values under them. */
  constructor(readonly valueClasses: readonly (object | null)[] = []) {}

  get numListeners(): number {
    return this.slots.length;
  }

  /** A listener is registered once: adding it again gives the slot it already has, unchanged. */
  add(listener: Listener<A>): Slot<A> {
    return this.registerListener(listener);
  }

  addOnce(listener: Listener<A>): Slot<A> {
    return this.registerListener(listener, true);
  }

  addWithPriority(listener: Listener<A>, priority = 0): Slot<A> {
    return this.registerListener(listener, false, priority);
  }

  addOnceWithPriority(listener: Listener<A>, priority = 0): Slot<A> {
    return this.registerListener(listener, true, priority);
  }

  remove(listener: Listener<A>): Slot<A> | null {
    const slot = this.slots.find(listener);
    if (slot) this.slots = this.slots.filterNot(listener);
    return slot;
  }

  removeAll(): void {
    this.slots = SlotList.NIL;
  }

  dispatch(...values: A): void {
    let list: SlotList<Slot<A>> | null = this.slots;
    for (; list?.head; list = list.tail) list.head.execute(...values);
  }

  protected registerListener(listener: Listener<A>, once = false, priority = 0): Slot<A> {
    const registered = this.slots.find(listener);
    if (registered) return registered;
    const slot = this.createSlot(listener, once, priority);
    if (priority !== 0) this.priorityBased = true;
    this.slots = this.priorityBased ? this.slots.insertWithPriority(slot) : this.slots.prepend(slot);
    return slot;
  }

  protected createSlot(listener: Listener<A>, once: boolean, priority: number): Slot<A> {
    return new Slot(this, listener, once, priority);
  }
}

export class Signal0 extends Signal<[]> {}

export class Signal1<T> extends Signal<[T]> {
  constructor(valueClass: Token<T> | null = null) {
    super([valueClass]);
  }
}

export class Signal2<T, U> extends Signal<[T, U]> {
  constructor(first: Token<T> | null = null, second: Token<U> | null = null) {
    super([first, second]);
  }
}
