import type { Alert } from "app/alert/Alert";
import { AlertView } from "app/alert/AlertView";
import { dp } from "app/style/Styles";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Color } from "zui/display/Color";
import { Text } from "zui/display/Text";

/** A spinner and a few words, for as long as the app is busy. */
export class ModalLoadingAlertView extends AlertView {
  private readonly title = new Text();

  constructor() {
    super();
    this.requiresExplicitClose = true; // the code that raised the alert closes it
    this.centerX = this.centerY = 0.5;
    this.height = dp(78);
    this.fill = new Color(0x1674ba);

    const spinner = this.addChild(new AssetDisplay("spinner-black.png", "spin"), { x: dp(14), centerY: 0.5 });
    const x = spinner.x + spinner.width + dp(20);
    const look = { font: "DINRoundOffcPro-Medium", size: dp(20), color: 0xffffff };
    const title = this.addChild(this.title, { ...look, x, centerY: 0.5 });
    title.whenChanged(["width"], () => (this.width = title.x + title.width + dp(30)));
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.title.value = alert.title;
  }
}
