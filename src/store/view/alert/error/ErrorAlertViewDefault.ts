import type { Alert } from "app/alert/Alert";
import { Texts } from "vantori/style/Texts";
import { InfoAlertView } from "vantori/view/alert/info/InfoAlertView";
import { Text } from "zui/display/Text";

/** Adds the details of what went wrong. */
export class ErrorAlertViewDefault extends InfoAlertView {
  private readonly detailText = Texts.multilined(Texts.sized(Texts.tiny(new Text())));

  constructor() {
    super();
    this.addText(this.detailText);
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.detailText.truncate(alert.detail ?? "", 5);
  }
}
