import { dp } from "app/style/Styles";
import type { TPage } from "store/api/page/TPage";
import { CategoryRowView } from "store/category/multi/CategoryRowView";
import { PageScreenViewBase } from "store/page/PageScreenViewBase";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentFactory } from "zui/core/ComponentFactory";

/** A page of categories by their names, each of which leads to its own page. */
export class MultiCategoryScreenViewMobile extends PageScreenViewBase {
  private readonly rows = this.addComponent(new ListCollection(), { left: 0, right: 0, resizeY: true });

  constructor() {
    super();
    const { rows, message } = this;
    rows.factory = new ComponentFactory(CategoryRowView);
    rows.scroller.enabled = false;
    new ListKeysBehavior(rows.components);
    rows.whenChanged(["height"], () => this.updateHeight());
    message.y = dp(100);
  }

  protected override showPage(page: TPage): void {
    super.showPage(page);
    if (this.rows.data !== page.entries) this.rows.data = page.entries;
    this.updateHeight();
  }

  private updateHeight(): void {
    const { rows, message } = this;
    this.height = message.visible ? message.y + message.height : rows.height;
  }
}
