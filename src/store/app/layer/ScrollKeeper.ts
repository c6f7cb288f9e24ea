import type { ViewState } from "app/model/StateEntity";
import type { Slot } from "zsignal/Slot";
import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";

/** How far a layer was scrolled, as the records of what it shows keep it. */
interface ScrollState {
  scrollY?: number;
  /** Set by a view that leaves to its sibling: stay where we are, but no further down than this; -1 for no limit. */
  maintainScrollY?: number;
}

/** Leaves a layer scrolled as the user left what it shows. */
export class ScrollKeeper {
  /** Listens while the view is too short to be scrolled so far. */
  private waiting: Slot<[Changed]> | null = null;

  /** @param scrolled what the web view scrolls */
  constructor(private readonly scrolled: Display) {}

  save(state: ViewState): void {
    this.stop();
    state.data = Object.assign(state.data ?? {}, { scrollY: this.scrolled.scrollY });
  }

  restore(view: Display, state: ViewState | null): void {
    this.stop();
    const y = this.target((state?.data ?? {}) as ScrollState);
    const scroll = () => {
      if (view.height < y) return;
      this.stop();
      // Once the view's new size has been written, and before it is painted.
      queueMicrotask(() => (this.scrolled.element.scrollTop = y));
    };
    this.waiting = view.changed.add(scroll);
    scroll();
  }

  stop(): void {
    this.waiting?.remove();
    this.waiting = null;
  }

  private target(state: ScrollState): number {
    const { scrollY, maintainScrollY: limit } = state;
    delete state.maintainScrollY;
    if (scrollY !== undefined || limit === undefined) return scrollY ?? 0;
    const current = this.scrolled.scrollY;
    return limit > -1 ? Math.min(limit, current) : current;
  }
}
