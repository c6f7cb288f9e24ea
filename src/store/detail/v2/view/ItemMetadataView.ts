import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const LABEL = "<strong style='width: 100px; display: inline-block;'>";
const GAP = "<br /><p style='line-height: 0.5em; margin: 0; padding: 0;'>&nbsp;</p>";

/** The facts about an item, each on a line with its name. */
export class ItemMetadataView extends DataComponent implements Hideable {
  declare data: TItem | null;
  protected readonly metadata = this.addChild(Texts.multilined(Texts.white(Texts.body(new Text()))), {
    left: 0,
    right: 0,
    selectable: true,
  });

  constructor() {
    super();
    this.metadata.whenChanged(["height"], () => (this.height = this.metadata.y + this.metadata.height));
  }

  willDisplayForItem(item: TItem): boolean {
    return ItemFormatter.formatDetailMetadataList(item).length > 0;
  }

  protected override updateData(item: TItem): void {
    this.metadata.value = ItemFormatter.formatDetailMetadataList(item)
      .map(({ label, value }) => this.formatLabel(escapeMarkup(label)) + escapeMarkup(value))
      .join(GAP);
  }

  protected formatLabel(label: string): string {
    return `${LABEL}${label}</strong>`;
  }
}
