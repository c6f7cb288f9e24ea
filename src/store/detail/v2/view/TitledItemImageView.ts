import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { TitledTileImageView } from "store/detail/v2/view/TitledTileImageView";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

/** The room for the two lines below the picture. */
export const TITLES_HEIGHT = dp(50);

/** A season in a row of seasons, with its title and number of episodes. */
export class TitledItemImageView extends TitledTileImageView {
  protected override readonly titlesHeight = TITLES_HEIGHT;
  private readonly subTitle = this.addChild(Texts.white(Texts.body(new Text())), {
    left: 0,
    right: 0,
    bottom: 0,
  });

  constructor() {
    super();
    this.label.bold = true;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.subTitle.truncate(ItemFormatter.formatSummaryChildren(this.data));
  }
}
