import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import type { Stateful, ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { backdrop } from "store/app/layer/backdrop";
import { FooterHandset } from "store/app/footer/FooterHandset";
import { ScrollKeeper } from "store/app/layer/ScrollKeeper";
import { Icon } from "store/style/Icon";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { ThresholdLayout } from "store/view/layout/ThresholdLayout";
import type { Overlay } from "store/view/overlay/Overlay";
import { OverlayType } from "store/view/overlay/OverlayType";
import { OverlayView } from "store/view/overlay/OverlayView";
import { set } from "zcore/set";
import { Stack } from "zdata/Stack";
import type { Slot } from "zsignal/Slot";
import { TransitionMode } from "zui/container/TransitionMode";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import type { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";
import { ViewTransition } from "zui/transition/ViewTransition";

/** Lets the close button be seen on whatever picture is below it. */
const shade = new Color(0x000000, 0.4);
/** Above and below an overlay. */
const SPACE = dp(35);

/** One panel at a time over the screen, with a button beside it that closes all of them. */
export class OverlayLayerView extends TransitionerLayerView {
  private readonly closeButton = new TouchDataButton();
  private readonly footer = new FooterHandset();
  private readonly scroll = new ScrollKeeper(this.components, SPACE);
  private following: Pick<Slot, "remove"> | null = null;

  constructor() {
    super();
    this.all = 0;
    this.preventClose = false;
    this.forwardTransition = this.backwardTransition = ViewTransition.visibility();
    this.mode = TransitionMode.Sequential;
    this.viewFactory.setDataHandler = (view, overlay: Overlay) => {
      if (view instanceof OverlayView) view.overlay = overlay;
      view.data = overlay.data;
    };

    const { closeButton } = this;
    closeButton.data = TAction.as(NavigationAction.Close);
    set(closeButton.icon, { type: Icon.ICON_CLOSE_THIN, centerX: 0.5 });
    this.addComponent(closeButton, { width: dp(42), height: dp(42), ariaLabel: "Close" });

    const layout = new ThresholdLayout();
    layout.paddingTop = SPACE;
    layout.ignoredChildren.add(closeButton).add(this.footer);
    this.layout = layout;
    new NativeWebScrollBehavior(this.components).scrollX = false;
  }

  /** Set while the screen below is empty: then the overlay is the page itself. */
  get preventClose(): boolean {
    return this.fill === null;
  }

  set preventClose(prevent: boolean) {
    if (prevent === this.preventClose) return;
    this.fill = prevent ? null : backdrop;
    this.closeButton.visible = !prevent;
    this.scroll.footer = prevent ? this.addComponent(this.footer) : null;
    if (!prevent) this.removeComponent(this.footer);
    this.scroll.update();
  }

  override activateView(view: DataComponent): void {
    super.activateView(view);
    this.following = view.changed.add(({ x, y, width }: Changed<DataComponent>) => {
      if (x || y || width) this.placeCloseButton(view);
    });
    this.placeCloseButton(view);
    this.scroll.follow(view, (this.activeViewData as Overlay).state);
  }

  override deactivateView(view: DataComponent): void {
    this.following?.remove();
    super.deactivateView(view);
  }

  /** Nothing covers the close button. */
  override addComponentAt(component: DataComponent, index: number): void {
    const top = component === this.closeButton ? -1 : this.getComponentIndex(this.closeButton);
    super.addComponentAt(component, top < 0 ? index : Math.min(index, top));
  }

  /** A way back within an overlay leads to the overlay below. */
  override bubbleFrom(event: unknown, origin: DataComponent): void {
    const action = event instanceof TAction ? event : null;
    const isBack = (action?.type ?? event) === NavigationAction.Back;
    if (isBack) this.back();
    if (isBack && action) action.captured = true;
    if (!isBack || action) super.bubbleFrom(event, origin);
  }

  /** A tap beside the overlay closes it, where the overlay allows that. */
  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    const { activeView, components, preventClose } = this;
    const end = Lib.display.getDisplayUnder(touch.currentX, touch.currentY);
    if (preventClose || (end !== this && end !== components)) return;
    if (!(activeView instanceof OverlayView) || activeView.requiresExplicitClose) return;
    touch.capture();
    this.bubble(TAction.as(NavigationAction.Close));
  }

  protected override getComponentType(overlay: Overlay): ComponentClass {
    return overlay.view;
  }

  protected override saveState(view: Stateful, state: ViewState): void {
    super.saveState(view, state);
    this.scroll.save(state);
  }

  private back(): void {
    const { data, preventClose } = this;
    if (!preventClose && data instanceof Stack && !data.isEmpty()) data.pop();
  }

  /** Beside the overlay where there is room for it, else in the overlay's corner. */
  private placeCloseButton({ x, y, width }: DataComponent): void {
    const { closeButton } = this;
    const { icon } = closeButton;
    const inside = this.width - (x + width + 2 * dp(16)) < closeButton.width;
    const onPicture = inside && (this.activeViewData as Overlay).type === OverlayType.ItemDetail;
    closeButton.fill = onPicture ? shade : null;
    icon.size = dp(inside ? 16 : 32);
    icon.centerY = inside ? 0.5 : 0;
    closeButton.x = x + width - (inside ? closeButton.width : 0);
    closeButton.y = y;
  }
}
