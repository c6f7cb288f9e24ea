import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import type { StateEntity, Stateful, ViewState } from "app/model/StateEntity";
import type { ViewEntity } from "app/model/ViewEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { ScrollKeeper } from "store/app/layer/ScrollKeeper";
import { Icon } from "store/style/Icon";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { ThresholdLayout } from "store/view/layout/ThresholdLayout";
import { set } from "zcore/set";
import type { Slot } from "zsignal/Slot";
import { TransitionMode } from "zui/container/TransitionMode";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { ViewTransition } from "zui/transition/ViewTransition";

/** Shows one panel at a time above the page, with a close button beside it. The web view scrolls a high panel. */
export abstract class PanelLayerView extends TransitionerLayerView {
  protected readonly closeButton = new TouchDataButton();
  protected readonly panels = new ThresholdLayout();
  protected readonly scroll: ScrollKeeper;
  private following: Pick<Slot, "remove"> | null = null;

  /** Takes the free space above and below a panel. */
  constructor(above: number, below: number) {
    super();
    this.all = 0;
    this.scroll = new ScrollKeeper(this.components, below);
    this.forwardTransition = this.backwardTransition = ViewTransition.visibility();
    this.mode = TransitionMode.Sequential;

    const { closeButton, panels } = this;
    closeButton.data = TAction.as(NavigationAction.Close);
    set(closeButton.icon, { type: Icon.ICON_CLOSE_THIN, centerX: 0.5 });
    this.addComponent(closeButton, { width: dp(42), height: dp(42), ariaLabel: "Close" });

    panels.paddingTop = above;
    panels.ignoredChildren.add(closeButton);
    this.layout = panels;
    new NativeWebScrollBehavior(this.components).scrollX = false;
  }

  override activate(): void {
    super.activate();
    this.closeButton.alpha = 1;
  }

  /** Hides the close button while another layer covers the panel and shows its own. */
  override deactivate(): void {
    super.deactivate();
    this.closeButton.alpha = 0;
  }

  override activateView(view: DataComponent): void {
    super.activateView(view);
    this.following = view.changed.add(({ x, y, width }: Changed<DataComponent>) => {
      if (x || y || width) this.placeCloseButton(view);
    });
    this.placeCloseButton(view);
    this.scroll.follow(view, (this.activeViewData as StateEntity).state);
  }

  override deactivateView(view: DataComponent): void {
    this.following?.remove();
    super.deactivateView(view);
  }

  protected override getComponentType(entity: ViewEntity): ComponentClass {
    return entity.view;
  }

  protected override saveState(view: Stateful, state: ViewState): void {
    super.saveState(view, state);
    this.scroll.save(state);
  }

  /** Places the button beside the panel, or without room in its corner. Returns whether it is in the corner. */
  protected placeCloseButton({ x, y, width }: DataComponent): boolean {
    const { closeButton } = this;
    const { icon } = closeButton;
    const inside = this.width - (x + width + 2 * dp(16)) < closeButton.width;
    icon.size = dp(inside ? 16 : 32);
    icon.centerY = inside ? 0.5 : 0;
    closeButton.x = x + width - (inside ? closeButton.width : 0);
    closeButton.y = y;
    return inside;
  }
}
