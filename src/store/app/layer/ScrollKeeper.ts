import { kept, type ViewState } from "app/model/StateEntity";
import { onTouch } from "store/view/behavior/touches";
import type { Slot } from "zsignal/Slot";
import type { Display } from "zui/display/Display";

/** How far a layer was scrolled, as kept in the record of the view that it showed. */
export interface ScrollState {
  scrollY: number;
  /** Has the view begin where the layer is now, but no further down than this; -1 for no limit. */
  maintainScrollY: number;
}

/**
 * Lets a layer scroll as far as the view it shows goes, with the footer below that, and begins where the user has left
 * the view.
 */
export class ScrollKeeper {
  /** Takes room below the view while it is visible. */
  footer: Display | null = null;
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
    onTouch(scrolled.element, () => (this.start = null));
    scrolled.whenChanged(["height"], () => this.update());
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

  /** To be called when the footer comes or goes. */
  update(): void {
    const { scrolled, view, start } = this;
    if (!view) return;
    this.measure(view);
    if (start === null) return;
    const hadArrived = this.arrived;
    this.arrived = scrolled.maxScrollY >= start;
    // Scrolls after the new size has been written, and before it is painted.
    if (this.arrived && !hadArrived) queueMicrotask(() => (scrolled.element.scrollTop = start));
  }

  /** Places the footer below the view. A view that fills the layer gets shorter by the footer's height. */
  private measure(view: Display): void {
    const { scrolled, footer, space } = this;
    const room = footer?.visible ? footer.height : 0;
    const fills = view.top !== null && view.bottom !== null;
    if (fills) view.bottom = Math.max(view.bottom!, room);
    const end = fills ? 0 : view.y + view.height + space + room;
    scrolled.contentHeight = Math.max(scrolled.height, end);
    if (footer) footer.y = scrolled.contentHeight - footer.height;
  }

  private startOf(state: Partial<ScrollState>): number {
    const { scrollY, maintainScrollY: limit } = state;
    delete state.maintainScrollY;
    if (scrollY !== undefined || limit === undefined) return scrollY ?? 0;
    const current = this.scrolled.scrollY;
    return limit > -1 ? Math.min(limit, current) : current;
  }
}
