import { kept, type ViewState } from "app/model/StateEntity";
import type { Slot } from "zsignal/Slot";
import type { Display } from "zui/display/Display";

/** How far a layer was scrolled, as the records of what it shows keep it. */
interface ScrollState {
  scrollY: number;
  /** Set by a view that leaves to its sibling: stay where we are, but no further down than this; -1 for no limit. */
  maintainScrollY: number;
}

/** What the user does to a page with their own hands. */
const touches = ["pointerdown", "wheel", "keydown"];

/** Lets a layer scroll as far as the view it shows goes, and begins where the user has left the view. */
export class ScrollKeeper {
  private view: Display | null = null;
  private following: Pick<Slot, "remove"> | null = null;
  /** Where the view was left. Its content may come late and in steps; the user's first touch ends the wait. */
  private start: number | null = null;
  private arrived = false;

  constructor(
    /** What the web view scrolls. */
    private readonly scrolled: Display,
    /** Free space below the view. */
    private readonly space = 0,
  ) {
    for (const touch of touches)
      scrolled.element.addEventListener(touch, () => (this.start = null), { capture: true, passive: true });
  }

  save(state: ViewState): void {
    const { start, scrolled } = this;
    kept<ScrollState>(state).scrollY = start === null || this.arrived ? scrolled.scrollY : start;
  }

  /** @param state what the view's record holds */
  follow(view: Display, state: ViewState): void {
    this.following?.remove();
    this.view = view;
    this.start = this.startOf(kept<ScrollState>(state));
    this.arrived = false;
    this.following = view.changed.add(() => this.update());
    this.update();
  }

  private update(): void {
    const { scrolled, view, start } = this;
    if (!view) return;
    scrolled.contentHeight = view.y + view.height + this.space;
    if (start === null) return;
    const hadArrived = this.arrived;
    this.arrived = scrolled.maxScrollY >= start;
    // Once the new size has been written, and before it is painted.
    if (this.arrived && !hadArrived) queueMicrotask(() => (scrolled.element.scrollTop = start));
  }

  private startOf(state: Partial<ScrollState>): number {
    const { scrollY, maintainScrollY: limit } = state;
    delete state.maintainScrollY;
    if (scrollY !== undefined || limit === undefined) return scrollY ?? 0;
    const current = this.scrolled.scrollY;
    return limit > -1 ? Math.min(limit, current) : current;
  }
}
