import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import { ItemPreviewImageView } from "store/detail/v2/view/ItemPreviewImageView";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

/** Below the picture, for its two lines. */
export const TITLES_HEIGHT = dp(50);

/** A season in a row of them: its picture, what it is called, and how many episodes it has. */
export class TitledItemImageView extends TouchDataButton {
  declare data: TItem | null;
  private readonly image = this.addChild(new ItemPreviewImageView());
  private readonly subTitle = this.addChild(Texts.white(Texts.body(new Text())), {
    left: 0,
    right: 0,
    bottom: 0,
  });

  constructor() {
    super();
    const { label, image } = this;
    Object.assign(Texts.white(Texts.body(label)), { left: 0, right: 0, bold: true });
    image.changed.add(({ width, height }: Changed<ItemPreviewImageView>) => {
      if (width || height) this.fitImage();
    });
    this.fitImage();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, image, label, subTitle } = this;
    if (!changed.data) return;
    image.data = data;
    label.truncate(data && (ItemFormatter.formatTitleShort(data) || data.title));
    subTitle.truncate(ItemFormatter.formatSummaryChildren(data));
  }

  protected override drawDefault(): void {
    this.image.alpha = 1;
  }

  protected override drawPressed(): void {
    this.image.alpha = 0.8;
  }

  private fitImage(): void {
    const { image, label } = this;
    this.width = image.width;
    this.height = image.height + TITLES_HEIGHT;
    label.y = image.height + dp(8);
  }
}
