import type { Alert } from "app/alert/Alert";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TProfile } from "store/api/account/profile/TProfile";
import { FormAlertViewBase } from "store/account/common/large/FormAlertViewBase";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

/** Asks a profile for its secret. Only an answer or "Cancel" closes it. */
export class ProfilePromptView extends FormAlertViewBase {
  private readonly subtitle = Texts.h3(new Text());

  constructor(private readonly heading: string) {
    super();
    this.requiresExplicitClose = true;
    const name = this.body.addComponent(new DataComponent(), { left: 0, right: 0, height: dp(24) });
    this.body.addComponentAt(name, 0);
    name.addChild(this.subtitle, { left: 0, right: 0, align: "center", color: BRAND });
  }

  set profile(profile: TProfile | null) {
    this.subtitle.truncate(profile?.fullName ?? "");
  }

  protected addButtons(): void {
    this.addSubmitButton("Confirm");
    const cancel = this.body.addComponent(new TouchDataButton(), { left: 0, right: 0, height: dp(20) });
    cancel.ariaLabel = "Cancel";
    Object.assign(Texts.b1(cancel.label), {
      left: 0,
      right: 0,
      align: "center",
      color: BRAND,
      value: "Cancel",
    });
    cancel.dispatcher.add(() => {
      this.close();
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.showTitle(this.heading);
  }
}
