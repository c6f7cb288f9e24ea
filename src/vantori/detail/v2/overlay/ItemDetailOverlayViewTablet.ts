import type { Preparable } from "app/layer/TransitionerLayerView";
import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { GROUND } from "store/style/Colors";
import { PanelOverlayView } from "store/view/overlay/PanelOverlayView";
import { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import { Color } from "zui/display/Color";

const WIDTH = dp(686);
const EDGE = dp(10);

/** An item's page on tablets, over the page that led to it. */
export class ItemDetailOverlayViewTablet extends PanelOverlayView implements Preparable {
  declare data: TItem | null;
  protected readonly detail = this.involve(
    this.addComponent(new ItemDetailView(), { left: 0, right: 0, fill: new Color(GROUND) }),
  );

  constructor() {
    super(WIDTH);
    this.requiresExplicitClose = false;
    this.fill = new Color(0x003f59, 0.7);
    this.detail.whenChanged(["height"], () => this.fitHeight());
  }

  prepare(): void {
    this.detail.prepare();
  }

  protected override updateData(item: TItem): void {
    this.detail.state = this.overlay?.state ?? {};
    this.detail.data = item;
  }

  protected fitHeight(): void {
    this.height = this.detail.height + EDGE;
  }
}
