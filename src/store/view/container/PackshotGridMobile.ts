import { dp } from "app/style/Styles";
import { PackshotGrid } from "store/view/container/PackshotGrid";
import type { ComponentClass } from "zui/core/ComponentFactory";
import { Layout } from "zui/layout/Layout";

/** A category as a list of rows. Its holder has the button that shows more, while `hasMore`. */
export class PackshotGridMobile extends PackshotGrid {
  constructor(defaultComponentType: ComponentClass) {
    super(defaultComponentType, new Layout());
    this.noticePlace = { centerX: 0.5, top: dp(36) };
  }

  /** Does nothing while the rows from the last time are still to come. */
  override showMore(): void {
    if (!this.busy) super.showMore();
  }
}
