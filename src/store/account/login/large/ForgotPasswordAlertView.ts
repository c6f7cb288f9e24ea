import type { Alert } from "app/alert/Alert";
import { addEmail } from "store/account/common/fields";
import { FormAlertViewBase } from "store/account/common/large/FormAlertViewBase";
import { Paragraph } from "store/account/edit/Paragraph";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Text } from "zui/display/Text";

const INFO =
  "A confirmation email will be sent to your inbox allowing you to change your password from the link provided.";

/** Asks a user who has forgotten the password where to send the letter for a new one. */
export class ForgotPasswordAlertView extends FormAlertViewBase {
  constructor() {
    super("Password Reset");
    addEmail(this.builder, "username");
    this.addSubmitButton("Reset");
    const info = set(Texts.black(Texts.b1(new Text())), { align: "center", value: INFO });
    this.body.addComponent(new Paragraph(info), { left: 0, right: 0 });
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.form.data = { username: typeof alert.raw === "string" ? alert.raw : "" };
  }
}
