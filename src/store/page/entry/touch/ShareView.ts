import { dp } from "app/style/Styles";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { set } from "zcore/set";

/** Keeps the room for the buttons of social networks, of which the product has none. */
export class ShareView extends PageEntryViewBase {
  constructor() {
    super();
    set<ShareView>(this, { left: 0, right: 0, height: dp(40) });
  }
}
