import type { TItem } from "store/api/item/TItem";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

/** All that there is to read about an item. */
export class SynopsisView extends DataComponent implements Hideable {
  declare data: TItem | null;
  /** How many lines show; 0 for all. */
  private maxLines = 0;
  private readonly synopsis = this.addChild(Texts.multilined(Texts.white(Texts.body(new Text()))), {
    left: 0,
    right: 0,
    selectable: true,
  });

  constructor() {
    super();
    this.synopsis.bindValue("height", this, "height");
  }

  willDisplayForItem({ longDescription }: TItem): boolean {
    return !!longDescription;
  }

  /** Shows no more than the beginning. */
  truncate(lines = 5): void {
    this.maxLines = lines;
    if (this.data) this.updateData(this.data);
  }

  protected override updateData({ longDescription }: TItem): void {
    const { synopsis, maxLines } = this;
    if (maxLines > 0) synopsis.truncate(longDescription, maxLines);
    else synopsis.value = longDescription;
  }
}
