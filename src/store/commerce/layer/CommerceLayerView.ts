import { dp } from "app/style/Styles";
import { backdrop } from "store/app/layer/backdrop";
import { PanelLayerView } from "store/app/layer/PanelLayerView";
import { set } from "zcore/set";

const WIDTH = dp(686);

/** The layer for purchases above the page. A tap beside the panel doesn't close it, so nothing typed is lost. */
export class CommerceLayerView extends PanelLayerView {
  constructor() {
    super(100, 40);
    this.fill = backdrop;
    set(this.panels, { minWidth: 0, maxWidth: WIDTH });
  }
}
