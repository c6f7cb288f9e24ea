/*
 * Stacks the item's picture, title and classification in a narrow column of fixed width.
 */
import { dp } from "app/style/Styles";
import { ClassificationView } from "store/detail/v2/view/ClassificationView";
import { ReflowContainer } from "store/detail/v2/view/ReflowContainer";
import { ItemTitleView } from "store/purchase/view/ItemTitleView";
import { PurchaseItemImageView } from "store/purchase/view/PurchaseItemImageView";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";

const SPACE = dp(20);

/** Describes the item in a column beside its offers. */
export class ItemSummaryView extends ReflowContainer {
  constructor() {
    super();
    // The left padding is part of this width: of 205 units, 20 go to it and 185 remain.
    this.width = dp(205);
    this.enabled = false;
    set(this.layout, {
      paddingTop: SPACE,
      paddingLeft: SPACE,
      paddingBottom: SPACE,
      spacingY: dp(10),
    });
    this.addComponent(new PurchaseItemImageView());
    this.addComponent(new ItemTitleView());
    const { advice } = this.addComponent(new ClassificationView());
    // The advice is restyled from outside because ClassificationView is also at home in the detail
    // pages, and here a long text has to wrap.
    Texts.multilined(Texts.h4(advice)); // for a narrow column
  }
}
