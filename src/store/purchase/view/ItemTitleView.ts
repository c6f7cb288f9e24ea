/*
 * Shows an item's title as a heading that can wrap, in a size that depends on the build. The title
 * spans the view, and the view's height is bound to the title's, so a longer title moves what
 * stands below.
 */
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

const titleStyle = forBuild({ phone: Texts.h2, tablet: Texts.h3 });

export class ItemTitleView extends DataComponent implements Hideable {
  declare data: TItem | null;
  private readonly title = this.addChild(Texts.multilined(titleStyle(new Text())), {
    left: 0,
    right: 0,
    bold: true,
    selectable: true,
    heading: 1,
  });

  constructor() {
    super();
    this.title.bindValue("height", this, "height");
  }

  /**
   * Tests the same text that updateData shows, so an item without a title leaves no empty heading.
   */
  willDisplayForItem(item: TItem): boolean {
    return ItemFormatter.formatTitle(item) !== "";
  }

  protected override updateData(item: TItem): void {
    this.title.truncate(ItemFormatter.formatTitle(item), 3);
  }
}
