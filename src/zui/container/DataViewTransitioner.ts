import { Exception } from "zcore/exception/Exception";
import type { CollectionEventType } from "zdata/ListEvent";
import { SelectableList } from "zdata/SelectableList";
import { Stack } from "zdata/Stack";
import { EventSignal, type Event } from "zsignal/EventSignal";
import type { TransitionEventType } from "zui/container/TransitionEventType";
import type { TransitionMode } from "zui/container/TransitionMode";
import { TransitionStateContext } from "zui/container/TransitionStateContext";
import { ComponentFactory } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { Direction } from "zui/layout/Direction";
import { isRecyclable } from "zui/transition/RecyclableView";
import { TransitionMap } from "zui/transition/TransitionMap";
import { ViewTransition } from "zui/transition/ViewTransition";

/**
 * Shows one view at a time: that of a stack's top, or of a selectable list's selected item. Views come and go by
 * the transition for the way the data moved. It acts once a frame, on the last change.
 */
export class DataViewTransitioner extends observed(DataContainer, {
  lastCollectionEvent: null as Event<CollectionEventType> | null,
  lastSelectedIndex: -1,
}) {
  /** Announces the phases of every switch. */
  readonly transitioned = new EventSignal<Event<TransitionEventType>>(this);
  transitionMap = new TransitionMap();
  factory = new ComponentFactory(DataContainer);
  protected readonly stateContext = new TransitionStateContext(this);
  private followed: unknown = null;

  constructor(skin: Skin | null = null) {
    super(skin);
    this.forwardTransition = ViewTransition.slide(Direction.left);
    this.backwardTransition = ViewTransition.slide(Direction.right);
    this.transitionMap.set(0, ViewTransition.visibility());
  }

  get forwardTransition(): ViewTransition {
    return this.getTransition(Direction.next);
  }

  set forwardTransition(transition: ViewTransition) {
    this.transitionMap.set(Direction.next, transition);
  }

  get backwardTransition(): ViewTransition {
    return this.getTransition(Direction.previous);
  }

  set backwardTransition(transition: ViewTransition) {
    this.transitionMap.set(Direction.previous, transition);
  }

  get isTransitioning(): boolean {
    return this.stateContext.isTransitioning;
  }

  get mode(): TransitionMode {
    return this.stateContext.mode;
  }

  set mode(mode: TransitionMode) {
    this.stateContext.mode = mode;
  }

  /** Whether each view that comes takes the focus. */
  get autoFocus(): boolean {
    return this.stateContext.autoFocus;
  }

  set autoFocus(autoFocus: boolean) {
    this.stateContext.autoFocus = autoFocus;
  }

  get activeView(): DataComponent | null {
    return this.stateContext.activeView;
  }

  get activeViewData(): unknown {
    return this.stateContext.activeViewData;
  }

  get deactivatingView(): DataComponent | null {
    return this.stateContext.deactivatingView;
  }

  moveForward(item: unknown): void {
    this.moveTo(item, Direction.next);
  }

  moveBack(item: unknown): void {
    this.moveTo(item, Direction.previous);
  }

  /** Shows the item's view by the transition for the key; without one, at once. */
  moveTo(item: unknown, key: unknown = 0): void {
    this.stateContext.transitionTo(item, key);
  }

  moveOutActiveView(key?: unknown): void {
    this.stateContext.transitionOutActiveView(key);
  }

  /** The transition for a key. Every switch asks here, so that subclasses can choose another. */
  getTransition(key: unknown): ViewTransition {
    return this.transitionMap.get(key) ?? ViewTransition.visibility();
  }

  /** Adds a view that is about to appear. */
  activateView(view: DataComponent): void {
    this.addComponent(view);
  }

  /** Removes a view that has disappeared. */
  deactivateView(view: DataComponent): void {
    this.removeComponent(view);
    this.resetView(view);
  }

  /** Lets go of all views. The data stays, but is no longer followed. */
  reset(): void {
    this.preset("lastSelectedIndex", -1);
    this.stateContext.reset();
    this.removeListeners();
  }

  override addedToStage(): void {
    super.addedToStage();
    this.addListeners(this.data);
    this.presentView(this.data);
  }

  override removedFromStage(): void {
    this.removeListeners();
    super.removedFromStage();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data } = this;
    if (changed.data && data === null) this.reset();
    if (changed.lastCollectionEvent && data instanceof Stack) this.followStack(data);
    if (changed.lastSelectedIndex && data instanceof SelectableList) this.followSelection(data);
  }

  /** A view that a push has covered keeps its state for the pop that uncovers it. */
  protected resetView(view: DataComponent): void {
    const { data } = this;
    const covered = data instanceof Stack && data.contains(this.stateContext.deactivatingViewData);
    if (isRecyclable(view) && !covered) view.reset();
  }

  protected override updateData(data: unknown): void {
    this.removeListeners();
    this.addListeners(data);
    this.presentView(data);
  }

  /** Shows the current view of new data at once. */
  private presentView(data: unknown): void {
    if (data instanceof Stack) {
      this.preset("lastCollectionEvent", null);
      if (data.isEmpty()) this.moveOutActiveView(0);
      else this.moveTo(data.peek());
    } else if (data instanceof SelectableList) {
      this.preset("lastSelectedIndex", data.previousSelectedIndex);
      if (data.isEmpty()) this.moveOutActiveView(0);
      else this.moveTo(data.selectedItem);
    }
  }

  private followStack(stack: Stack<unknown>): void {
    const { type } = this.lastCollectionEvent!;
    if (type.name === "Replace") throw new Exception(`Stack event type not supported ${type.name}`);
    if (stack.isEmpty()) this.moveOutActiveView();
    else if (type.name === "Add") this.moveForward(stack.peek());
    else this.moveBack(stack.peek());
  }

  private followSelection(list: SelectableList<unknown>): void {
    if (list.selectedIndex === -1) this.moveOutActiveView();
    else if (list.selectedIndex > this.lastSelectedIndex) this.moveForward(list.selectedItem);
    else this.moveBack(list.selectedItem);
  }

  private addListeners(data: unknown): void {
    this.followed = data;
    if (data instanceof Stack) data.changed.add(this.stackChanged);
    else if (data instanceof SelectableList) data.selectionChanged.add(this.selectionChanged);
  }

  private removeListeners(): void {
    const { followed } = this;
    if (followed instanceof Stack) followed.changed.remove(this.stackChanged);
    else if (followed instanceof SelectableList) followed.selectionChanged.remove(this.selectionChanged);
    this.followed = null;
  }

  private readonly stackChanged = (event: Event<CollectionEventType>) => {
    this.lastCollectionEvent = event;
  };

  private readonly selectionChanged = (list: SelectableList<unknown>) => {
    this.lastSelectedIndex = list.previousSelectedIndex;
    // Flagged even if the index is equal: two selections in one frame may begin where the last one did.
    this.invalidateProperty("lastSelectedIndex");
  };
}
