import { dp } from "app/style/Styles";
import { AccountAction } from "store/api/account/AccountAction";
import { TAction } from "store/api/TAction";
import { addKeylineHorizontal, outline } from "store/style/Rectangles";
import { SmallRowView } from "store/view/small/SmallRowView";
import { set } from "zcore/set";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { DataContainer } from "zui/core/DataContainer";

type Entry = readonly [title: string, action: AccountAction];

const forPrimary: readonly Entry[] = [
  ["Edit Account Details", AccountAction.ShowEditAccount],
  ["Change Password", AccountAction.ShowEditPassword],
  ["Billing", AccountAction.ShowBilling],
  ["Profiles", AccountAction.ShowProfiles],
  ["Settings", AccountAction.ShowSettings],
];
const forOthers: readonly Entry[] = [
  ["Edit Profile", AccountAction.ShowEditProfile(null)],
  ["Settings", AccountAction.ShowSettings],
];

/** The menu of the account's pages that are open to the active profile. */
export class AccountMenuView extends DataContainer {
  switchActioned: (() => void) | null = null;

  constructor() {
    super();
    this.resizeY = true;
    outline(this);
    set(this.layout, { enabled: true });
    new ListKeysBehavior(this.components);
  }

  /** @param canSwitch whether there is another profile to switch to */
  setActiveProfile(isPrimary: boolean, canSwitch: boolean): void {
    this.removeComponents();
    for (const [title, action] of isPrimary ? forPrimary : forOthers)
      this.addRow(title).data = TAction.as(action);
    if (canSwitch) this.addRow("Switch Profile").actioned.add(() => this.switchActioned?.());
  }

  private addRow(title: string): SmallRowView {
    const row = this.addComponent(new SmallRowView(), { height: dp(50) });
    row.label.value = title;
    if (this.numComponents > 1) set(addKeylineHorizontal(row), { left: dp(8), right: dp(8), alpha: 0.3 });
    return row;
  }
}
