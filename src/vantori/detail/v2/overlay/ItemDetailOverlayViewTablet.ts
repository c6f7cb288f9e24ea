import type { ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { OverlayView } from "store/view/overlay/OverlayView";
import { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import { Screen } from "zui/event/Screen";

const WIDTH = dp(686);
const EDGE = dp(10);

/** An item's page on tablets, over the page that led to it. */
export class ItemDetailOverlayViewTablet extends OverlayView {
  declare data: TItem | null;
  protected readonly detail = this.addComponent(new ItemDetailView(), {
    left: 0,
    right: 0,
    fill: new Color(0x09212e),
  });

  constructor() {
    super();
    this.all = null;
    this.requiresExplicitClose = false;
    this.fill = new Color(0x003f59, 0.7);
    this.detail.changed.add(({ height }: Changed<ItemDetailView>) => {
      if (height) this.fitHeight();
    });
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

  override saveState(state: ViewState): void {
    super.saveState(state);
    this.detail.saveState(state);
  }

  override restoreState(state: ViewState): void {
    super.restoreState(state);
    this.detail.restoreState(state);
  }

  protected override updateData(item: TItem): void {
    this.detail.state = this.overlay?.state ?? {};
    this.detail.data = item;
  }

  protected fitHeight(): void {
    this.height = this.detail.height + EDGE;
  }

  private readonly fitWidth = () => {
    this.width = Math.min(WIDTH, Screen.primary.width);
  };
}
