import type { Alert } from "app/alert/Alert";
import { AlertLayerView as AlertLayerViewBase } from "app/alert/AlertLayerView";
import { AlertType } from "app/alert/AlertType";
import { AlertView } from "app/alert/AlertView";
import { backdrop } from "store/app/layer/backdrop";
import { ScrollKeeper } from "store/app/layer/ScrollKeeper";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { InfoAlertView } from "vantori/view/alert/info/InfoAlertView";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import type { Touch } from "zui/event/Touch";
import { ViewTransition } from "zui/transition/ViewTransition";

/**
 * Shows alerts above the whole app. A tap beside an alert closes it, unless it needs an answer. The web view scrolls
 * an alert that is higher than the screen, such as that of a turned phone.
 */
export class AlertLayerView extends AlertLayerViewBase {
  private readonly scroll = new ScrollKeeper(this.components);

  constructor() {
    super();
    new NativeWebScrollBehavior(this.components).scrollX = false;
    this.fill = backdrop;
    this.forwardTransition = this.backwardTransition = ViewTransition.visibility();
  }

  override activateView(view: DataComponent): void {
    super.activateView(view);
    this.scroll.follow(view, {});
  }

  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    const { activeView } = this;
    if (!this.isTapBeside(touch)) return;
    if (!(activeView instanceof AlertView) || activeView.requiresExplicitClose) return;
    touch.capture();
    activeView.data?.close?.();
  }

  protected override getComponentType(alert: Alert): ComponentClass {
    return alert.view ?? (alert.type === AlertType.Info ? InfoAlertView : super.getComponentType(alert));
  }
}
