import type { TEntity } from "app/model/TEntity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";

export class CategoryRowView extends TouchDataButton {
  constructor() {
    super();
    set<CategoryRowView>(this, { left: 0, right: 0, height: 55 });
    set(Texts.white(Texts.medium(this.label)), { left: dp(16), right: dp(64), centerY: 0.5, bold: true });
  }

  protected override updateData(entry: TEntity): void {
    super.updateData(entry);
    this.label.truncate(entry.title);
  }
}
