import { dp } from "app/style/Styles";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageTone, ImageType } from "store/api/util/ImageType";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { PackshotImage } from "store/view/control/packshot/PackshotImage";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { ScaleMode } from "zui/display/ScaleMode";
import { Text } from "zui/display/Text";

const SIGN = dp(48);
const LINES = 4;

/** The sign of an item's age rating, with the advice to parents beside it. */
export class ClassificationView extends DataComponent implements Hideable {
  declare data: TItem | null;
  private readonly sign = this.addChild(new PackshotImage(), {
    width: SIGN,
    height: SIGN,
    scaleMode: ScaleMode.FIT,
    centerY: 0.5,
  });
  readonly advice = this.addChild(Texts.multilined(Texts.white(Texts.small(new Text()))), {
    left: SIGN + dp(12),
    right: 0,
    centerY: 0.5,
    selectable: true,
  });

  willDisplayForItem(item: TItem): boolean {
    return Items.hasClassification(item);
  }

  protected override updateData({ classification, advisoryText }: TItem): void {
    this.sign.url = classification
      ? ImageResolver.resolveImageUrl(classification, [ImageType.Icon(ImageTone.Color)], SIGN, SIGN)
      : "";
    this.advice.truncate(advisoryText || (classification?.advisoryText ?? ""), LINES);
    this.fitHeight();
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (changed.height) this.fitHeight();
  }

  private fitHeight(): void {
    this.height = Math.max(SIGN, this.advice.lastHeight);
  }
}
