import type { TProfile } from "store/api/account/profile/TProfile";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { forBuild } from "ztask/target/Param";
import { Color } from "zui/display/Color";

/** Base of the account's screens: one part below the other, as high as they are. */
export class AccountMobileViewBase extends DataScreenView {
  constructor() {
    super();
    this.top = this.bottom = null;
    this.resizeY = true;
    this.layout.enabled = true;
    this.fill = new Color(forBuild({ phone: 0x00212f, tablet: 0x09212e }), 0.95);
  }

  /** Null while nobody is signed in. */
  setActiveProfile(_profile: TProfile | null, _isPrimary: boolean): void {}
}
