import { dp } from "app/style/Styles";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

/** Names the kind of an entry that the app can't show. */
export class UnsupportedPageEntryView extends PageEntryViewBase {
  private readonly label = this.addChild(Texts.color1(Texts.h3(new Text())), {
    left: dp(20),
    right: dp(20),
    centerY: 0.5,
  });

  constructor() {
    super();
    set<UnsupportedPageEntryView>(this, { left: 0, right: 0, height: dp(40) });
  }

  protected override updateData({ type }: TPageEntry): void {
    const name = type?.name === "Unsupported" ? type.key : (type?.name ?? "");
    this.label.truncate(`Unsupported PageEntry type: '<b>${escapeMarkup(name)}</b>.'`);
  }
}
