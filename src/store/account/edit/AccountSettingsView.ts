import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import type { AccountFormData } from "store/account/edit/AccountFormData";
import { FormHeading } from "store/account/edit/FormHeading";
import { outline } from "store/style/Rectangles";
import { FormTheme } from "store/view/input/FormTheme";
import { StorefrontFormBuilder } from "store/view/input/StorefrontFormBuilder";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";
import { DataForm } from "zui/input/DataForm";
import type { DataInput } from "zui/input/DataInput";

/** The account's setting for usage tracking. A change is reported at once. */
export class AccountSettingsView extends DataContainer {
  override data!: AccountFormData | null;
  accountSettingsChanged: ((settings: AccountFormData) => void) | null = null;
  private readonly box: DataInput;
  private readonly form = new DataForm();

  constructor() {
    super();
    this.left = this.right = 0;
    this.resizeY = true;
    set(this.layout, { enabled: true, spacing: dp(8) });
    this.addComponent(new FormHeading("Settings", ""));
    const { form } = this;
    set(form.layout, { paddingTop: dp(8), paddingBottom: dp(20), paddingLeft: dp(20), paddingRight: dp(20) });
    new StorefrontFormBuilder(new FormTheme())
      .build(form)
      .group("Tracking")
      .checkbox("disableTracking", "Opt-out of usage tracking");
    outline(this.addComponent(form, { left: MARGIN, right: MARGIN }));
    this.box = form.getInputWithPath("disableTracking")!;
    this.box.whenChanged(["data"], () => this.boxChanged());
  }

  set canChange(canChange: boolean) {
    this.box.enabled = canChange;
  }

  protected override updateData(settings: AccountFormData): void {
    this.form.data = settings;
  }

  private boxChanged(): void {
    const { data: settings, box, accountSettingsChanged } = this;
    const isTicked = box.data === true;
    if (!settings || !accountSettingsChanged || isTicked === settings.disableTracking) return;
    settings.disableTracking = isTicked;
    accountSettingsChanged(settings);
  }
}
