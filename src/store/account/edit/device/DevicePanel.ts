import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { outline } from "store/style/Rectangles";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";

/** A frame around devices, as high as they are. */
export class DevicePanel extends DataContainer {
  constructor() {
    super();
    this.left = this.right = MARGIN;
    this.resizeY = true;
    outline(this);
    this.marginLeft = this.marginRight = dp(20);
    set(this.layout, { enabled: true, spacing: dp(16), paddingTop: dp(20), paddingBottom: dp(4) });
  }
}
