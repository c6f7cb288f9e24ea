import { Alert } from "app/alert/Alert";
import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import { TransitionMode } from "zui/container/TransitionMode";
import type { ComponentClass } from "zui/core/ComponentFactory";
import { Color } from "zui/display/Color";
import { ViewTransition } from "zui/transition/ViewTransition";

/** The top layer: one alert at a time over everything else. */
export class AlertLayerView extends TransitionerLayerView {
  constructor() {
    super();
    this.all = 0;
    this.fill = new Color(0x000000, 0.3);
    this.mode = TransitionMode.Sequential;
    this.forwardTransition = this.backwardTransition = ViewTransition.fade({ duration: 250 });
  }

  protected override getComponentType(alert: Alert): ComponentClass {
    return alert.view ?? Alert.defaultView!;
  }
}
