import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { SocialMediaButtons } from "store/page/entry/touch/SocialMediaButtons";
import { set } from "zcore/set";

/** Takes no room until it has a button. */
export class ShareView extends PageEntryViewBase {
  readonly socialButtons = this.addComponent(new SocialMediaButtons(), { centerX: 0.5 });

  constructor() {
    super();
    set<ShareView>(this, { left: 0, right: 0 });
    this.setStyle("overflowX", "auto");
    this.socialButtons.changed.add(() => this.fit());
  }

  private fit(): void {
    const { socialButtons } = this;
    this.height = socialButtons.numComponents > 0 ? socialButtons.height : 0;
  }
}
