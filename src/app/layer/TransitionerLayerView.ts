import { layered } from "app/layer/layered";
import { isStateful, StateEntity, type Stateful, type ViewState } from "app/model/StateEntity";
import { ViewEntity } from "app/model/ViewEntity";
import { Stack } from "zdata/Stack";
import { whenAtRest, whenIdle } from "zcore/util/idle";
import type { Event } from "zsignal/EventSignal";
import { DataViewTransitioner } from "zui/container/DataViewTransitioner";
import type { TransitionEventType } from "zui/container/TransitionEventType";
import type { ComponentClass } from "zui/core/ComponentFactory";
import { ComponentPool } from "zui/core/ComponentPool";
import type { DataComponent } from "zui/core/DataComponent";
import { isRecyclable } from "zui/transition/RecyclableView";

/** How many views of a class wait for the way back to what they show. */
const KEPT = 4;

/** A view with parts that it makes when it first needs them, or before that while the app has nothing else to do. */
export interface Preparable {
  prepare(): void;
}

function isPreparable(view: object): view is Preparable {
  return "prepare" in view;
}

/**
 * Gives each view what its entity holds for it, or the entity itself. An entity gets the very view that it had, as
 * long as that waits here. Views of what nobody comes back to serve new entities, and where enough wait, the one that
 * has waited longest.
 */
class ViewPool extends ComponentPool {
  private readonly shown = new WeakMap<DataComponent, unknown>();

  /** @param isAwaited whether the user may come back to an entity */
  constructor(private readonly isAwaited: (entity: unknown) => boolean) {
    super();
  }

  protected override dataOf(entity: unknown): unknown {
    return entity instanceof ViewEntity ? entity.data : entity;
  }

  override setData(view: DataComponent, entity: unknown): void {
    this.shown.set(view, entity);
    if (this.setDataHandler) super.setData(view, entity);
    else view.data = this.dataOf(entity);
  }

  /** Whether the next entity would have to wait for a view of the class to be made. */
  lacks(type: ComponentClass): boolean {
    return this.findFree(this.waitingOf(type)) < 0;
  }

  protected override take(waiting: DataComponent[], entity: unknown): DataComponent | undefined {
    const own = waiting.findIndex((view) => this.shown.get(view) === entity);
    if (own >= 0) return waiting.splice(own, 1)[0];
    const free = this.findFree(waiting);
    if (free < 0) return undefined;
    const [view] = waiting.splice(free, 1);
    // What it showed may have been covered, not closed, or be the same again, with a state of its own.
    if (isRecyclable(view!)) view.reset();
    view!.data = null;
    return view;
  }

  private findFree(waiting: readonly DataComponent[]): number {
    const free = waiting.findIndex((view) => !this.shown.has(view) || !this.isAwaited(this.shown.get(view)));
    return free < 0 && waiting.length >= KEPT ? 0 : free;
  }
}

/**
 * A layer that shows the top of a stack. It keeps the views it has shown, and gives each the state in which the
 * user left what it shows.
 */
export abstract class TransitionerLayerView extends layered(DataViewTransitioner) {
  protected readonly viewFactory = new ViewPool((entity) => this.isAwaited(entity));
  private readonly outdated = new WeakSet<DataComponent>();
  private ready: ComponentClass | null = null;

  /** Whether the user may come back to what has left the stack. Its view waits for that. */
  leadsBackTo: (entity: unknown) => boolean = () => false;

  constructor() {
    super();
    this.autoFocus = true;
    this.viewFactory.getComponentType = (entity) => this.getComponentType(entity);
    this.factory = this.viewFactory;
    this.transitioned.add((event) => {
      this.viewTransitioned(event);
      if (event.type.name === "Idle") this.makeReady();
    });
  }

  /** From now on a view of the class waits for the next entity. Each is made while the app has nothing else to do. */
  keepReady(type: ComponentClass): void {
    this.ready = type;
    this.makeReady();
  }

  /** The class of the view for an entity of the stack. */
  protected abstract getComponentType(entity: unknown): ComponentClass;

  override activateView(view: DataComponent): void {
    if (view.container !== this) super.activateView(view);
    else {
      // However it went, it comes back whole and in its place.
      view.alpha = 1;
      view.invalidateProperty("parent");
      if (this.root) view.addToStage(this.root);
    }
    const entity = this.activeViewData;
    if (isStateful(view) && entity instanceof StateEntity && entity.hasState())
      this.restoreState(view, entity.state);
  }

  /** The view stays a child, hidden and off the stage, until another entity needs it. */
  override deactivateView(view: DataComponent): void {
    const entity = this.stateContext.deactivatingViewData;
    if (isStateful(view) && entity instanceof StateEntity) this.saveState(view, entity.state);
    if (!this.shouldPool(view) || this.outdated.has(view)) {
      super.deactivateView(view);
      return;
    }
    this.putAway(view);
  }

  protected shouldPool(_view: DataComponent): boolean {
    return true;
  }

  /** From now on every view is made anew: those there are hold what another user has seen. */
  forgetViews(): void {
    for (const view of this.viewFactory.clear()) this.removeComponent(view);
    for (const view of [this.activeView, this.deactivatingView]) if (view) this.outdated.add(view);
    this.makeReady();
  }

  private isAwaited(entity: unknown): boolean {
    const { data } = this;
    return (data instanceof Stack && data.contains(entity)) || this.leadsBackTo(entity);
  }

  private putAway(view: DataComponent): void {
    view.removeFromStage();
    view.visible = view.enabled = false;
    this.resetView(view);
    this.viewFactory.add(view);
  }

  private makeReady(): void {
    const { ready, viewFactory } = this;
    if (!ready || !viewFactory.lacks(ready)) return;
    whenAtRest(() => {
      if (this.isTransitioning || !viewFactory.lacks(ready)) return;
      const view = new ready();
      this.addComponent(view);
      this.putAway(view);
      whenIdle(
        () => layOutOnce(view),
        () => isPreparable(view) && view.prepare(),
        () => layOutOnce(view),
      );
    });
  }

  protected restoreState(view: Stateful, state: ViewState): void {
    view.restoreState(state);
  }

  protected saveState(view: Stateful, state: ViewState): void {
    view.saveState(state);
  }

  /** The layer comes forward with its first view, and goes with its last. */
  protected viewTransitioned({ type }: Event<TransitionEventType>): void {
    if (type.name === "InStarted") this.requestActivation.dispatch(this);
    if (type.name === "Idle" && this.data instanceof Stack && this.data.isEmpty())
      this.requestDeactivation.dispatch(this);
  }
}

/** The first time, a page takes several times as long to lay a view out. */
function layOutOnce(view: DataComponent): void {
  if (view.visible) return; // it is needed already
  view.setLaidOut(true);
  void view.element.offsetHeight;
  view.setLaidOut(false);
}
