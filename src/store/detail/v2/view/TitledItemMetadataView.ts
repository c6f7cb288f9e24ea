import { dp } from "app/style/Styles";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TSeason } from "store/api/item/TSeason";
import { ItemMetadataView } from "store/detail/v2/view/ItemMetadataView";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { Text } from "zui/display/Text";

const { bold, gap } = forBuild({ phone: { bold: true, gap: dp(16) }, tablet: { bold: false, gap: dp(24) } });

/** The facts about an item for a narrow column: under a heading, and each below its name. */
export class TitledItemMetadataView extends ItemMetadataView {
  private readonly title = this.addChild(Texts.h3(new Text()), { bold, heading: 2 });

  constructor() {
    super();
    this.metadata.y = this.title.size + gap - this.metadata.leading;
  }

  protected override updateData(item: TItem): void {
    this.title.value = titleOf(item);
    super.updateData(item);
  }

  protected override formatLabel(label: string): string {
    return `<strong>${label}</strong><br />`;
  }
}

function titleOf(item: TItem): string {
  if (item instanceof TSeason && item.seasonNumber !== null) return `Season ${item.seasonNumber}`;
  if (item instanceof TEpisode && item.episodeNumber !== null) return `Episode ${item.episodeNumber}`;
  return `${item.type.name} Details`;
}
