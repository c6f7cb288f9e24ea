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

/** The settings of the active profile's PIN, above the menu of the account's other pages. */
export class AccountPanel extends DataContainer {
  /** Called when the box changes, also when `showGuard` sets it. */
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

  /** Whether the active profile isn't known yet. */
  set isPending(isPending: boolean) {
    this.enabled = !isPending;
    this.alpha = isPending ? 0.4 : 1;
  }

  showGuard(isGuarded: boolean): void {
    this.guard.data = isGuarded;
    this.guard.enabled = true;
  }

  /** Locks the box while a change is being saved; `showGuard` unlocks it. */
  lockGuard(): void {
    this.guard.enabled = false;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    this.guard.invalidateProperty("label"); // the label may wrap differently now
    const width = forBuild({ phone: this.width, tablet: Math.floor((this.width - SPACE) / 2) });
    for (const button of this.buttons.components) button.width = width;
  }

  private addButton(label: string, action: AccountAction): void {
    const button = this.buttons.addComponent(new MoreDataButton(LocaleStrings.get(label)));
    button.height = dp(forBuild({ phone: 47, tablet: 40 }));
    button.data = TAction.as(action);
  }
}
