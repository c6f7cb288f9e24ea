import { StackedView } from "app/layer/StackedView";
import { dp } from "app/style/Styles";
import { GROUND } from "store/style/Colors";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { Color } from "zui/display/Color";

const WIDTH = dp(forBuild({ phone: 296, tablet: 370 }));

/** Base of what the drawer shows. It stands at the left edge of the screen unless a subclass moves it. */
export class DrawerPanelSmall extends StackedView {
  constructor() {
    super();
    const fill = new Color(GROUND, 0.95);
    set<DrawerPanelSmall>(this, { left: 0, top: 0, bottom: 0, width: WIDTH, fill });
  }

  /** Leaves the focus on the button that opens and closes the drawer. */
  override startTransitionIn(): boolean {
    return true;
  }
}
