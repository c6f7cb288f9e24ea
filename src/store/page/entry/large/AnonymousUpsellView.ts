import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { GridBehavior } from "store/view/behavior/GridBehavior";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";

/** A picture for people without an account. A picture wider than the page's columns begins at their left edge. */
export class AnonymousUpsellView extends PageEntryViewBase {
  private readonly banner = this.addChild(new AssetDisplay("theme/homepage_banner.png"), { bottom: 0 });
  private readonly grid = new GridBehavior(this.banner);

  constructor() {
    super();
    set<AnonymousUpsellView>(this, { left: 0, right: 0, height: this.banner.height });
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    const { banner, grid, width } = this;
    grid.alignTarget();
    grid.reposition = banner.width > grid.measuredWidth;
    if (grid.reposition) grid.alignTarget();
    else banner.x = Math.floor((width - banner.width) / 2);
  }
}
