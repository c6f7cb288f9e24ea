import { dp } from "app/style/Styles";
import { backdrop } from "store/app/layer/backdrop";
import { PanelLayerView } from "store/app/layer/PanelLayerView";
import { set } from "zcore/set";

const WIDTH = dp(686);

/** Sells things above the page that they are on. A tap beside the panel is no reason to lose what was typed there. */
export class CommerceLayerView extends PanelLayerView {
  constructor() {
    super(100, 40);
    this.fill = backdrop;
    set(this.panels, { minWidth: 0, maxWidth: WIDTH });
  }
}
