/*
 * Lays an almost opaque ground over the view that it is added to, with a text and a spinner on it.
 * It takes no data and has no state: its owner shows, hides and raises it.
 */
import { dp } from "app/style/Styles";
import { GROUND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Color } from "zui/display/Color";
import { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";

/** Covers a checkout during the payment. The notice stays in sight however far the checkout is scrolled. */
export class PendingView extends DataComponent {
  constructor() {
    super();
    this.all = 0;
    this.fill = new Color(GROUND, 0.96);
    // In ARIA, a status is a polite live region, so screen readers can announce the notice without
    // moving the focus.
    this.role = "status";
    const notice = this.addChild(new Display(), { left: 0, right: 0, height: dp(200) });
    notice.setStyle("position", "sticky");
    notice.addChild(Texts.h2(new Text()), {
      centerX: 0.5,
      top: dp(100),
      value: "Purchase in progress...",
    });
    notice.addChild(new AssetDisplay("spinner-classic.png", "spin"), { centerX: 0.5, top: dp(140) });
  }
}
