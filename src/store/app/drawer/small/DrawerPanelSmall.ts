import { StackedView } from "app/layer/StackedView";
import { dp } from "app/style/Styles";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { Color } from "zui/display/Color";

const look = forBuild({ phone: { width: 296, fill: 0x00212f }, tablet: { width: 370, fill: 0x09212e } });

/** Base of what the drawer shows. It stands at the left edge of the screen unless a subclass moves it. */
export class DrawerPanelSmall extends StackedView {
  constructor() {
    super();
    const fill = new Color(look.fill, 0.95);
    set<DrawerPanelSmall>(this, { left: 0, top: 0, bottom: 0, width: dp(look.width), fill });
  }
}
