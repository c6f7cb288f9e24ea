import type { Alert } from "app/alert/Alert";
import { dp } from "app/style/Styles";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { Texts } from "vantori/style/Texts";
import { AlertViewBaseTouch } from "vantori/view/alert/AlertViewBaseTouch";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { set } from "zcore/set";
import { Text } from "zui/display/Text";

const WIDTH = dp(646);
const SPACE = dp(20);

/** Says that only subscribers may watch. */
export class PlaybackRestrictedAlertView extends AlertViewBaseTouch {
  private readonly bodyText = Texts.multilined(Texts.body(new Text()));
  private readonly confirmButton = new VantoriActionButton();

  constructor() {
    super(WIDTH, 0);
    const { body, bodyText, confirmButton } = this;
    set(body, { x: SPACE, width: WIDTH - 2 * SPACE, resizeY: false });
    body.layout.enabled = false;
    body.addChild(bodyText, { left: 0, right: 0, align: "center" });
    body.addComponent(confirmButton, { width: dp(300), centerX: 0.5 });
    confirmButton.actioned.add(() => this.close());
    bodyText.whenChanged(["height"], () => {
      confirmButton.y = bodyText.height + SPACE;
      body.height = confirmButton.y + confirmButton.height;
    });
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    const text = LocaleStrings.get("playback-restricted");
    this.showTitle("");
    this.ariaLabel = this.bodyText.value = text;
    this.confirmButton.data = LocaleStrings.get("playback-restricted-ok");
  }
}
