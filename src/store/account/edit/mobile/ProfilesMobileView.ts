import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { DeleteButton } from "store/account/edit/common/AccountButtons";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { ProfileCard } from "store/account/edit/profile/ProfileCard";
import { AccountAction } from "store/api/account/AccountAction";
import type { TProfile } from "store/api/account/profile/TProfile";
import { TAction } from "store/api/TAction";
import { Texts } from "vantori/style/Texts";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { set } from "zcore/set";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Text } from "zui/display/Text";

/** The account's profiles, with buttons to add, edit and delete them. */
export class ProfilesMobileView extends AccountMobileViewBase {
  deleteActioned: ((profile: TProfile) => void) | null = null;

  private readonly primary = new ProfileCard(true);
  /** The other profiles with their caption; removed if there are none. */
  private readonly secondary = new DataContainer();
  private readonly others = new DataContainer();

  constructor() {
    super();
    set(this.layout, { spacing: dp(16), paddingTop: dp(20), paddingBottom: dp(30) });
    const { others, secondary } = this;
    for (const { layout } of [others, secondary]) set(layout, { enabled: true, spacing: dp(16) });
    this.addComponent(caption("Primary Profile"));
    this.addComponent(this.primary, { left: MARGIN, right: MARGIN });
    set(secondary, { left: 0, right: 0, resizeY: true });
    secondary.addComponent(caption("Secondary Profiles"));
    secondary.addComponent(others, { left: MARGIN, right: MARGIN, resizeY: true });
    const add = this.addComponent(new VantoriActionButton(), { left: MARGIN, right: MARGIN });
    add.data = TAction.as(AccountAction.ShowNewProfile);
    add.label.value = "Add a new profile";
    others.dispatcher.add((_event, button) => {
      if (!(button instanceof DeleteButton)) return false;
      this.deleteActioned?.(button.data as TProfile);
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  /** Whether a profile is being deleted. */
  set isPending(isPending: boolean) {
    this.others.enabled = !isPending;
    this.others.alpha = isPending ? 0.4 : 1;
  }

  /** @param knowsWallets whether the wallets have been loaded: until then no amount shows */
  setProfiles(primary: TProfile | null, profiles: readonly TProfile[], knowsWallets: boolean): void {
    const { others } = this;
    if (primary) this.primary.setProfile(primary, knowsWallets);
    while (others.numComponents > profiles.length) others.removeComponentAt(others.numComponents - 1);
    while (others.numComponents < profiles.length) others.addComponent(new ProfileCard(false));
    for (const [i, card] of [...others.components].entries())
      (card as ProfileCard).setProfile(profiles[i]!, knowsWallets);
    const { secondary } = this;
    if (profiles.length === 0) this.removeComponent(secondary);
    else if (secondary.container !== this) this.addComponentAt(secondary, 2);
  }
}

function caption(text: string): DataComponent {
  const line = set(new DataComponent(), { left: MARGIN, right: MARGIN, height: dp(26) });
  line.addChild(Texts.h3(new Text()), { left: 0, right: 0, heading: 2 }).truncate(text);
  return line;
}
