import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import type { AccountForm } from "store/account/edit/AccountForm";
import type { TProfile } from "store/api/account/profile/TProfile";
import { FormPanel } from "store/account/edit/FormPanel";

/** A form as a panel over the page. Its mediator speaks with `form`. */
class FormOverlayViewBase<R extends object> extends TitledOverlayViewBase {
  readonly panel: FormPanel<R>;

  /** @param title the panel's heading; without a title that is the profile's name */
  constructor(
    readonly form: AccountForm<R>,
    private readonly title = "",
  ) {
    super();
    this.headingText = title;
    this.panel = this.involve(this.content.addComponent(new FormPanel(form)));
  }

  override setActiveProfile(profile: TProfile | null, isPrimary: boolean): void {
    if (!this.title) super.setActiveProfile(profile, isPrimary);
    this.form.setActiveProfile(isPrimary);
  }
}

/** The panel of one form. A script leaves out each panel that it never shows. */
/* @__NO_SIDE_EFFECTS__ */
export const panelOf = <R extends object>(create: () => AccountForm<R>, title = () => "") =>
  class extends FormOverlayViewBase<R> {
    constructor() {
      super(create(), title());
    }
  };
