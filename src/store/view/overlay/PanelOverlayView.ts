import { OverlayView } from "store/view/overlay/OverlayView";
import { Screen } from "zui/event/Screen";

/** An overlay in the middle of the screen, as wide as `widest` and the screen allow. */
export abstract class PanelOverlayView extends OverlayView {
  constructor(private readonly widest: number) {
    super();
    this.all = null;
  }

  override addedToStage(): void {
    super.addedToStage();
    Screen.resized.add(this.fitWidth);
    this.fitWidth();
  }

  override removedFromStage(): void {
    Screen.resized.remove(this.fitWidth);
    super.removedFromStage();
  }

  private readonly fitWidth = () => {
    this.width = Math.min(this.widest, Screen.primary.width);
  };
}
