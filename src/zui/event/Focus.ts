import { Signal1 } from "zsignal/Signal";

/** A component that can have the focus. */
export interface Focusable {
  focusIn(): void;
  focusOut(): void;
}

let current: Focusable | null = null;

/** Which component has the focus. */
export const Focus = {
  changed: new Signal1<Focusable | null>(),

  get current(): Focusable | null {
    return current;
  },

  set current(next: Focusable | null) {
    if (next === current) return;
    current?.focusOut();
    current = next;
    next?.focusIn();
    this.changed.dispatch(next);
  },
};
