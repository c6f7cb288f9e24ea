import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountMenuView } from "store/account/edit/AccountMenuView";
import { AccountAction } from "store/api/account/AccountAction";
import { TAction } from "store/api/TAction";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { FormTheme } from "store/view/input/FormTheme";
import { ThemeFormBuilder } from "vantori/input/ThemeFormBuilder";
import { MoreDataButton } from "vantori/view/control/MoreDataButton";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import type { CheckBox } from "zui/input/CheckBox";
import { DataForm } from "zui/input/DataForm";

const SPACE = dp(forBuild({ phone: 10, tablet: 15 }));

/** What the active profile's PIN is for and how to change it, and below that the way to the rest of the account. */
export class AccountPanel extends DataContainer {
  /** Called with what the user wants, and at times with what is stored already. */
  guardChanged: ((isGuarded: boolean) => void) | null = null;
  readonly menu = new AccountMenuView();
  private readonly guard: CheckBox;
  private readonly buttons = new DataContainer();

  constructor() {
    super();
    this.left = this.right = MARGIN;
    this.resizeY = true;
    set(this.layout, { enabled: true, spacing: dp(24), paddingBottom: dp(30) });

    const form = this.addComponent(new DataForm(), { left: 0, right: 0 });
    set(form.layout, { padding: 0 });
    const label = "Require account PIN on attempting to watch 15+ content";
    new ThemeFormBuilder(new FormTheme())
      .build(form)
      .checkbox("restriction", forBuild({ phone: label, tablet: `${label}.` }));
    this.guard = form.getInputWithPath("restriction") as CheckBox;
    this.guard.left = this.guard.right = 0;
    this.guard.whenChanged(["data"], () => this.guardChanged?.(this.guard.data === true));

    const { buttons } = this;
    this.addComponent(buttons, { left: 0, right: 0, resizeY: true });
    set(buttons.layout, {
      enabled: true,
      vertical: forBuild({ phone: true, tablet: false }),
      spacing: SPACE,
    });
    this.addButton("account-change-pin", AccountAction.ShowChangePin);
    this.addButton("account-reset-pin", AccountAction.ShowResetPin);
    this.addComponent(this.menu, { left: 0, right: 0 });
  }

  /** Whether it is still to be seen whose account this is. */
  set isPending(isPending: boolean) {
    this.enabled = !isPending;
    this.alpha = isPending ? 0.4 : 1;
  }

  showGuard(isGuarded: boolean): void {
    this.guard.data = isGuarded;
    this.guard.enabled = true;
  }

  /** Leaves the box as the user wants it, until `showGuard` tells what has become of it. */
  lockGuard(): void {
    this.guard.enabled = false;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    this.guard.invalidateProperty("label"); // it may take other lines
    const width = forBuild({ phone: this.width, tablet: Math.floor((this.width - SPACE) / 2) });
    for (const button of this.buttons.components) button.width = width;
  }

  private addButton(label: string, action: AccountAction): void {
    const button = this.buttons.addComponent(new MoreDataButton(LocaleStrings.get(label)));
    button.height = dp(forBuild({ phone: 47, tablet: 40 }));
    button.data = TAction.as(action);
  }
}
