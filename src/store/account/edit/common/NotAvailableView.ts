import { dp } from "app/style/Styles";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

/** Stands for what the store doesn't offer yet. */
export class NotAvailableView extends DataComponent {
  constructor(title: string, message = "Not yet available") {
    super();
    this.left = this.right = 0;
    this.height = dp(330);
    this.addChild(Texts.h3(new Text()), { left: 0, right: 0, heading: 1 }).truncate(title);
    const box = this.addChild(new Rectangle(), { left: 0, right: 0, top: dp(40), fill: new Color(0xffffff) });
    box.height = dp(290);
    const text = Texts.black(Texts.b1(new Text()));
    box.addChild(text, { left: 0, right: 0, centerY: 0.5, align: "center" }).truncate(message);
  }
}
