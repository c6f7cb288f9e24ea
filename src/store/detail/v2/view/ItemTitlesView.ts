import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";

const GAP = dp(10);
const { bold, bylineStyle, bylineLines } = forBuild({
  phone: { bold: true, bylineStyle: Texts.h3_1, bylineLines: 2 },
  tablet: { bold: false, bylineStyle: Texts.h2_2, bylineLines: 1 },
});

/** Blanks in place of a duration that is still loading, so that it won't add a line. */
const DURATION = ` ${"&nbsp;".repeat(21)}`;

/** An item's title, and a line about the item. */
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
    this.byline.element.style.setProperty("text-wrap-style", "balance");
    // The letters slant, since a slanted text would shift its lines against each other.
    for (const text of [this.title, this.byline]) Texts.skew(text, false).italic = true;
  }

  protected override updateData(item: TItem): void {
    const { title, byline } = this;
    title.truncate(item.title, 2);
    const summary = ItemFormatter.formatSummaryMetadata(item, "  -  ");
    byline.truncate(breakBetweenFacts(summary) + (awaitsDuration(item) ? DURATION : ""), bylineLines);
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

function awaitsDuration(item: TItem): boolean {
  const isSeries = item.type === ItemType.Show || item.type === ItemType.Season;
  return !isSeries && item.duration === null && Items.awaitsDescription(item);
}

/** Lets a line end only behind the dash between two facts. */
function breakBetweenFacts(summary: string): string {
  const facts = summary.split("&nbsp;&nbsp;-&nbsp;&nbsp;");
  if (facts.length === 1) return summary;
  return facts.map((fact) => fact.replaceAll(" ", "&nbsp;")).join("&nbsp;&nbsp;-&NoBreak;&nbsp; ");
}
