import { dp } from "app/style/Styles";
import type { TProfile } from "store/api/account/profile/TProfile";
import { GROUND } from "store/style/Colors";
import { DataScreenView } from "store/view/screen/DataScreenView";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";

const WIDEST = dp(835);

/** Base of the account's screens: a column that is as high as its parts. */
export class AccountMobileViewBase extends DataScreenView {
  constructor() {
    super();
    this.top = this.bottom = null;
    this.resizeY = true;
    this.layout.enabled = true;
    this.fill = new Color(GROUND, 0.95);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    // Across a whole tablet, lines would be too long to read.
    if (changed.width)
      this.marginLeft = this.marginRight = Math.max(0, Math.round((this.width - WIDEST) / 2));
  }

  /** The profile is null while nobody is signed in. */
  setActiveProfile(_profile: TProfile | null, _isPrimary: boolean): void {}
}
