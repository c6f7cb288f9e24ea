import { Exception } from "zcore/exception/Exception";
import type { DataViewTransitioner } from "zui/container/DataViewTransitioner";
import { TransitionEventType } from "zui/container/TransitionEventType";
import { TransitionMode } from "zui/container/TransitionMode";
import { DataComponent } from "zui/core/DataComponent";
import type { Display } from "zui/display/Display";
import type { Transition } from "zui/transition/Transition";
import { isTransitional, type TransitionalView } from "zui/transition/TransitionalView";

const { InStarted, InCompleted, OutStarted, OutCompleted, Idle } = TransitionEventType;

/** Stands for a move to no view. */
const NOTHING = Symbol("no view");

/**
 * Runs the switches of a transitioner, one at a time. A request that comes meanwhile waits; of several only the
 * last is kept.
 *
 *     Parallel    OutStarted, InStarted, then OutCompleted and InCompleted as they end, Idle
 *     Sequential  OutStarted, OutCompleted, InStarted, InCompleted, Idle
 */
export class TransitionStateContext {
  autoFocus = false;
  activeView: DataComponent | null = null;
  activeViewData: unknown = null;
  deactivatingView: DataComponent | null = null;
  deactivatingViewData: unknown = null;

  private currentMode: TransitionMode = TransitionMode.Parallel;
  private pendingViewData: unknown = null;
  /** The key of the last switch: a view that leaves without a key uses the same transition. */
  private transitionKey: unknown = 0;
  private busy = false;
  /** How many views are on their way, or about to be. */
  private moving = 0;
  /** The views that have to get ready before any moves; null once they move. */
  private unready: Set<object> | null = null;
  /** The views on their way, with what moves them. */
  private readonly running = new Map<DataComponent, Transition>();
  /** Counts the resets: what a transition from before the last one reports is ignored. */
  private era = 0;

  constructor(private readonly host: DataViewTransitioner) {}

  get isTransitioning(): boolean {
    return this.moving > 0;
  }

  get mode(): TransitionMode {
    return this.currentMode;
  }

  set mode(mode: TransitionMode) {
    if (mode === this.currentMode) return;
    if (this.busy) throw new Exception("Attempting to change transition mode while transitioning.");
    this.currentMode = mode;
    this.next();
  }

  transitionTo(item: unknown, key: unknown): void {
    if (item == null) this.transitionOutActiveView();
    else if (item !== this.activeViewData) this.request(item, key);
    else this.pendingViewData = null; // the active view stays: drops a waiting switch
  }

  transitionOutActiveView(key: unknown = this.transitionKey): void {
    if (this.activeView || this.pendingViewData !== null) this.request(NOTHING, key);
  }

  /** Lets go of every view and every request. */
  reset(): void {
    this.era++;
    for (const [view, transition] of this.running) transition.cancel(view);
    this.running.clear();
    this.busy = false;
    this.moving = 0;
    this.pendingViewData = this.unready = null;
    if (this.deactivatingView) this.removeDeactivatedView();
    if (!this.activeView) return;
    this.deactivateActiveView();
    this.removeDeactivatedView();
  }

  private request(item: unknown, key: unknown): void {
    this.pendingViewData = item;
    this.transitionKey = key;
    if (!this.busy) this.next();
  }

  /** Begins the switch that is due, or the second half of a sequential one. */
  private next(): void {
    this.busy = false;
    const item = this.pendingViewData;
    const leaves = item !== null && this.activeView !== null;
    const comes = item !== null && item !== NOTHING && !(leaves && this.mode === TransitionMode.Sequential);
    if (!leaves && !comes) {
      this.pendingViewData = null;
      this.announce(Idle);
      return;
    }
    if (comes) this.pendingViewData = null;
    const view = comes ? this.makeView(item) : null; // if this throws, the switch hasn't begun
    this.busy = true;
    this.moving = (leaves ? 1 : 0) + (comes ? 1 : 0);
    this.unready = new Set([this]); // holds the switch until both views have been asked
    if (leaves) {
      const leaving = this.deactivateActiveView();
      this.prepare(leaving, (transitional) => transitional.startTransitionOut(this.transitionKey));
      this.announce(OutStarted);
    }
    if (view) {
      this.activateView(view, item);
      this.prepare(view, (transitional) => transitional.startTransitionIn(this.transitionKey));
      this.announce(InStarted);
    }
    this.ready(this);
  }

  private makeView(item: unknown): DataComponent {
    const { factory } = this.host;
    const view = factory.create(item) ?? new DataComponent();
    factory.setData(view, item);
    return view;
  }

  private activateView(view: DataComponent, item: unknown): void {
    this.activeView = view;
    this.activeViewData = item;
    view.visible = false;
    view.enabled = true;
    this.host.activateView(view);
    this.host.selectedComponent = view;
    if (this.autoFocus) this.host.focus(); // a disabled host leaves the focus where it is
  }

  private deactivateActiveView(): DataComponent {
    const view = this.activeView!;
    this.deactivatingView = view;
    this.deactivatingViewData = this.activeViewData;
    this.activeView = this.activeViewData = null;
    view.enabled = false;
    if (view.focused) this.host.focus();
    return view;
  }

  private removeDeactivatedView(): void {
    const view = this.deactivatingView!;
    this.host.deactivateView(view);
    if (isTransitional(view)) view.readyForTransition = null;
    this.deactivatingView = this.deactivatingViewData = null;
  }

  /** Asks a view whether it can go at once. */
  private prepare(view: DataComponent, start: (view: TransitionalView) => boolean): void {
    if (!isTransitional(view)) return;
    view.readyForTransition = () => this.ready(view);
    if (!start(view)) this.unready!.add(view);
  }

  private ready(view: object): void {
    if (!this.unready)
      throw new Exception(
        "TransitionalView called readyForTransition() when ViewTransitioner wasn't expecting it.",
      );
    this.unready.delete(view);
    if (this.unready.size > 0) return;
    this.unready = null;
    const { deactivatingView, activeView } = this;
    if (deactivatingView) this.animateOut(deactivatingView);
    if (activeView) this.animateIn(activeView);
  }

  private animateOut(view: DataComponent): void {
    const transition = this.host.getTransition(this.transitionKey);
    this.follow(transition.outTransition, view, () => {
      if (isTransitional(view)) view.transitionOutCompleted();
      this.removeDeactivatedView();
      this.complete(OutCompleted);
    });
  }

  private animateIn(view: DataComponent): void {
    view.visible = true;
    const transition = this.host.getTransition(this.transitionKey);
    this.follow(transition.inTransition, view, () => {
      if (isTransitional(view)) view.transitionInCompleted();
      this.complete(InCompleted);
    });
  }

  /** Runs a transition. It also ends when another animation takes the view over. */
  private follow(transition: Transition, view: DataComponent, done: () => void): void {
    const { era } = this;
    let applied = false;
    const end = () => {
      this.running.delete(view);
      transition.completed.remove(end);
      transition.cancelled.remove(cancelled);
      if (era === this.era) done();
    };
    const cancelled = (other: Display) => {
      if (applied && other === view) end();
    };
    this.running.set(view, transition);
    transition.completed.add(end);
    transition.cancelled.add(cancelled);
    transition.apply(view);
    applied = true;
  }

  private complete(phase: TransitionEventType): void {
    this.moving--;
    this.announce(phase);
    if (this.moving === 0) this.next();
  }

  private announce(phase: TransitionEventType): void {
    this.host.transitioned.dispatchType(phase);
  }
}
