import { kept, type ViewState } from "app/model/StateEntity";
import type { Slot } from "zsignal/Slot";
import type { Display } from "zui/display/Display";

/** How far a layer was scrolled, as the records of what it shows keep it. */
interface ScrollState {
  scrollY?: number;
  /** Set by a view that leaves to its sibling: stay where we are, but no further down than this; -1 for no limit. */
  maintainScrollY?: number;
}

/** Lets a layer scroll as far as the view it shows goes, and begins where the user has left the view. */
export class ScrollKeeper {
  private following: Pick<Slot, "remove"> | null = null;

  constructor(
    /** What the web view scrolls. */
    private readonly scrolled: Display,
    /** Free space below the view. */
    private readonly space = 0,
  ) {}

  save(state: ViewState): void {
    kept<ScrollState>(state).scrollY = this.scrolled.scrollY;
  }

  /** @param state what the view's record holds */
  follow(view: Display, state: ViewState): void {
    this.following?.remove();
    const { scrolled, space } = this;
    let start: number | null = this.startOf(kept<ScrollState>(state));
    const follow = () => {
      scrolled.contentHeight = view.y + view.height + space;
      if (start === null || view.height < start) return; // what the view shows is yet to come
      const y = start;
      start = null;
      // Once the new size has been written, and before it is painted.
      queueMicrotask(() => (scrolled.element.scrollTop = y));
    };
    this.following = view.changed.add(follow);
    follow();
  }

  private startOf(state: Partial<ScrollState>): number {
    const { scrollY, maintainScrollY: limit } = state;
    delete state.maintainScrollY;
    if (scrollY !== undefined || limit === undefined) return scrollY ?? 0;
    const current = this.scrolled.scrollY;
    return limit > -1 ? Math.min(limit, current) : current;
  }
}
