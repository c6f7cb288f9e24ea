import { dp } from "app/style/Styles";
import type { TReceipt } from "store/api/commerce/TReceipt";
import { TAction } from "store/api/TAction";
import { showItem } from "store/detail/v2/view/ReflowContainer";
import { readyText, watchPurchased } from "store/purchase/purchased";
import { PurchaseItemImageView } from "store/purchase/view/PurchaseItemImageView";
import { Icon as Glyph } from "store/style/Icon";
import { FormButtonSubmit } from "store/view/input/FormButtonSubmit";
import { Icon } from "store/view/Icon";
import { Texts } from "vantori/style/Texts";
import { DataContainer } from "zui/core/DataContainer";
import { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";

const GREEN = 0x82a608;
const SPACE = dp(20);

/** Says that the purchase is done, and plays what was bought. */
export class PurchaseSuccessfulView extends DataContainer {
  declare data: TReceipt | null;
  private readonly heading = this.addChild(new Display(), { centerX: 0.5, height: 20 });
  private readonly title = this.heading.addChild(Texts.h2(new Text()), {
    x: 25,
    centerY: 0.5,
    value: "Purchase Successful",
    heading: 1,
  });
  private readonly image = this.addComponent(new PurchaseItemImageView(), { centerX: 0.5 });
  private readonly message = this.addChild(Texts.multilined(Texts.white(Texts.body(new Text()))), {
    left: 0,
    right: 0,
    align: "center",
  });
  private readonly watchButton = this.addComponent(new FormButtonSubmit("Watch Now", GREEN), {
    centerX: 0.5,
  });

  constructor() {
    super();
    this.role = "status";
    this.heading.addChild(new Icon(Glyph.ICON_OK_SIGN, 20, GREEN), { centerY: 0.5 });
    for (const display of [this.title, this.image, this.message]) display.changed.add(() => this.stack());
  }

  protected override updateData({ entity, offer }: TReceipt): void {
    if (!entity) return;
    showItem(this.image, entity);
    this.message.value = readyText(entity);
    this.watchButton.data = TAction.as(watchPurchased(entity, offer));
    this.stack();
  }

  private stack(): void {
    const { heading, title, image, message, watchButton } = this;
    heading.width = title.x + title.width;
    image.y = heading.height + SPACE;
    message.y = image.visible ? image.y + image.height + dp(16) : image.y;
    watchButton.y = message.y + message.height + dp(16);
    this.height = watchButton.y + watchButton.height;
  }
}
