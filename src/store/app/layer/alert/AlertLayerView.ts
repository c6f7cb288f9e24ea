import { AlertLayerView as AlertLayerViewBase } from "app/alert/AlertLayerView";
import { Color } from "zui/display/Color";
import { ViewTransition } from "zui/transition/ViewTransition";
import { forBuild } from "ztask/target/Param";

/** Alerts cover the whole app, each at once. */
export class AlertLayerView extends AlertLayerViewBase {
  constructor() {
    super();
    this.fill = forBuild({ phone: new Color(0x0b202f, 0.95), tablet: new Color(0x000000, 0.8) });
    this.forwardTransition = this.backwardTransition = ViewTransition.visibility();
  }
}
