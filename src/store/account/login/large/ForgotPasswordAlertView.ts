import { validEmail } from "store/account/common/credentials";
import type { Alert } from "app/alert/Alert";
import { FormAlertViewBase } from "store/account/common/large/FormAlertViewBase";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

const INFO =
  "A confirmation email will be sent to your inbox allowing you to change your password from the link provided.";

/** Has a letter sent to who has forgotten the password. */
export class ForgotPasswordAlertView extends FormAlertViewBase {
  constructor() {
    super();
    this.builder
      .text("username", "Email Address")
      .required("Please enter your email address")
      .validate(validEmail)
      .autocomplete("email");
    this.addSubmitButton("Reset");

    const room = this.body.addComponent(new DataComponent(), { left: 0, right: 0 });
    const info = room.addChild(Texts.multilined(Texts.black(Texts.b1(new Text()))), {
      left: 0,
      right: 0,
      align: "center",
      value: INFO,
    });
    info.changed.add(({ height }: Changed<Text>) => {
      if (height) room.height = info.height;
    });
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.showTitle("Password Reset");
    this.form.data = { username: typeof alert.raw === "string" ? alert.raw : "" };
  }
}
