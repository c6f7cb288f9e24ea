import { StackedView } from "app/layer/StackedView";
import { dp } from "app/style/Styles";
import { NavigationAction } from "store/api/app/NavigationAction";
import type { Overlay } from "store/view/overlay/Overlay";
import { Color } from "zui/display/Color";

/** Base of the panels that lie above the screen. */
export class OverlayView extends StackedView {
  /** While set, a tap beside the panel doesn't close it. */
  requiresExplicitClose = true;
  /** Given by the layer, before the overlay's data. */
  overlay: Overlay | null = null;

  constructor() {
    super();
    this.left = this.right = this.bottom = 0;
    this.height = dp(480);
    this.fill = new Color(0x1a1a1a);
  }

  close(): void {
    this.bubble(NavigationAction.Back);
  }
}
