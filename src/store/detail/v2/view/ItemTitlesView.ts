import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";

const GAP = dp(10);
const { bold, bylineStyle } = forBuild({
  phone: { bold: true, bylineStyle: Texts.h3_1 },
  tablet: { bold: false, bylineStyle: Texts.h2_2 },
});

/** What an item is called, and a line about it. */
export class ItemTitlesView extends DataComponent {
  declare data: TItem | null;
  private readonly title = this.addChild(Texts.h1(new Text()), {
    left: 0,
    right: 0,
    bold,
    selectable: true,
    heading: 1,
  });
  private readonly byline = this.addChild(bylineStyle(new Text()), { left: 0, right: 0, selectable: true });

  constructor() {
    super();
    // Slanted as a whole, two lines would lean.
    Texts.skew(this.title, false).italic = true;
  }

  protected override updateData(item: TItem): void {
    const { title, byline } = this;
    title.truncate(item.title, 2);
    const summary = ItemFormatter.formatSummaryMetadata(item, "  -  ");
    byline.truncate(summary);
    byline.visible = summary !== "";
    this.stack();
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (changed.height) this.stack();
  }

  private stack(): void {
    const { title, byline } = this;
    byline.y = title.lastHeight + GAP;
    this.height = byline.visible ? byline.y + byline.lastHeight : title.lastHeight;
  }
}
