import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import { DataScreen } from "app/screen/DataScreen";
import { DataScreenView } from "app/screen/DataScreenView";
import { Stack } from "zdata/Stack";
import type { ComponentClass } from "zui/core/ComponentFactory";
import { Direction } from "zui/layout/Direction";
import { ViewTransition } from "zui/transition/ViewTransition";

/** The bottom layer: it shows the current screen, and everything else lies above it. */
export class ScreenLayerView extends TransitionerLayerView {
  private readonly firstTransition = ViewTransition.visibility();

  constructor() {
    super();
    this.all = 0;
    this.firstTransition.inTransition.pre = (view) => (view.x = view.y = 0);
    this.viewFactory.setDataHandler = (view, screen: DataScreen) => {
      if (view instanceof DataScreenView) view.screen = screen;
      view.data = screen.data;
    };
  }

  override getTransition(key: unknown): ViewTransition {
    const { data } = this;
    const isFirst = key === Direction.next && data instanceof Stack && data.size === 1;
    if (!isFirst) return super.getTransition(key);
    const first: unknown = data.peek();
    return (first instanceof DataScreen && first.viewTransition) || this.firstTransition;
  }

  protected override getComponentType(screen: DataScreen): ComponentClass {
    return screen.view;
  }

  /** Asks for no input: it comes back to this layer by itself once the others are done. */
  protected override viewTransitioned(): void {}
}
