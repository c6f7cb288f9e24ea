import { dp } from "app/style/Styles";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { SmallRowView } from "store/view/small/SmallRowView";
import { set } from "zcore/set";

/** Leads to a category. */
export class CategoryRowView extends SmallRowView {
  constructor() {
    super();
    set(addKeylineHorizontal(this), { left: dp(8), right: dp(8), bottom: 0 });
  }

  protected override updateData(entry: TPageEntry): void {
    super.updateData(entry);
    this.label.value = entry.title;
  }
}
