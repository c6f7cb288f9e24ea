import { isFocusOnShow } from "app/layer/Cover";
import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import { onAction } from "store/app/ApplicationViewBase";
import { TAction } from "store/api/TAction";
import type { Drawer } from "store/app/drawer/DrawerModel";
import { Timer } from "zcore/util/Timer";
import { Signal0 } from "zsignal/Signal";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import type { Touch } from "zui/event/Touch";
import { ViewTransition } from "zui/transition/ViewTransition";

/** Milliseconds that a tapped action waits, so that the user sees the drawer close first. */
const DELAY = 400;

/** The panel at the side of the page. A tap beside it, or on anything it holds, closes it. */
export class DrawerLayerView extends TransitionerLayerView {
  /** Dispatched when a tap is to close the drawer. */
  readonly closed = new Signal0();
  private waiting = false;
  /** What had the focus before it came into the drawer. */
  private opener: HTMLElement | null = null;

  constructor() {
    super();
    this.all = 0;
    this.forwardTransition = this.backwardTransition = ViewTransition.fade({ duration: 100 });
    onAction(this, (action, origin) => this.leave(action, origin));
    this.touchStarted.add((touch) => {
      if (!this.activeView || this.holds(touch)) return;
      touch.capture();
      this.closed.dispatch();
    });
    const { element, components } = this;
    element.addEventListener("focusin", ({ relatedTarget: left }) => {
      if (left instanceof HTMLElement && !element.contains(left)) this.opener = left;
    });
    // A tap beside the drawer leaves the focus where it is.
    element.addEventListener("mousedown", (event) => {
      if (event.target === components.element) event.preventDefault();
    });
  }

  /** Gives the focus back to the button that has opened the drawer, unless the user has chosen something in it. */
  override deactivate(): void {
    super.deactivate();
    if (!this.waiting && !isFocusOnShow()) this.opener?.focus();
    this.opener = null;
  }

  protected override getComponentType({ view }: Drawer): ComponentClass {
    return view;
  }

  /** Closes the drawer, then triggers the action as it was when tapped. Meanwhile other taps are ignored. */
  private leave(action: TAction | null, origin: DataComponent): boolean {
    if (this.waiting) return true;
    this.closed.dispatch();
    if (!action) return true;
    const chosen = action.clone();
    this.waiting = true;
    Timer.runOnce(() => {
      this.waiting = false;
      this.container?.bubbleFrom(chosen, origin);
    }, DELAY);
    return true;
  }

  private holds({ currentX, currentY }: Touch): boolean {
    const { rootX, rootY, width, height } = this.activeView!;
    const x = currentX - rootX;
    const y = currentY - rootY;
    return x >= 0 && x <= width && y >= 0 && y <= height;
  }
}
