import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import { ItemPreviewImageView } from "store/detail/v2/view/ItemPreviewImageView";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";

/** An item in a row: its picture, with the title below. */
export class TitledTileImageView extends TouchDataButton {
  declare data: TItem | null;
  /** The room for the texts below the picture. */
  protected readonly titlesHeight: number = dp(32);
  private readonly image = this.addChild(new ItemPreviewImageView());

  constructor() {
    super();
    const { label, image } = this;
    set(Texts.white(Texts.body(label)), { left: 0, right: 0 });
    image.whenChanged(["width", "height"], () => this.fitImage());
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, image, label } = this;
    if (!changed.data) return;
    image.data = data;
    label.truncate(data && (ItemFormatter.formatTitleShort(data) || data.title));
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
    this.height = image.height + this.titlesHeight;
    label.y = image.height + dp(8);
  }
}
