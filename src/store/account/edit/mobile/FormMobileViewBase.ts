import { dp } from "app/style/Styles";
import type { AccountForm } from "store/account/edit/AccountForm";
import type { TProfile } from "store/api/account/profile/TProfile";
import { FormPanel } from "store/account/edit/FormPanel";
import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { forBuild } from "ztask/target/Param";

/** A form as a screen. Its mediator speaks with `form`. */
class FormMobileViewBase<R extends object> extends AccountMobileViewBase {
  readonly panel: FormPanel<R>;

  constructor(readonly form: AccountForm<R>) {
    super();
    this.layout.paddingTop = dp(forBuild({ phone: 0, tablet: 30 }));
    this.panel = this.involve(this.addComponent(new FormPanel(form)));
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    super.setActiveProfile(profile, isPrimary);
    this.form.setActiveProfile(isPrimary);
  }
}

/** The screen of one form. A script leaves out each screen that it never shows. */
/* @__NO_SIDE_EFFECTS__ */
export const screenOf = <R extends object>(create: () => AccountForm<R>) =>
  class extends FormMobileViewBase<R> {
    constructor() {
      super(create());
    }
  };
