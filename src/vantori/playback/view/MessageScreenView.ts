import { dp } from "app/style/Styles";
import { GROUND } from "store/style/Colors";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { Text } from "zui/display/Text";

const SIDES = { left: dp(10), right: dp(10) };

/** A few words on a dark screen, with buttons below them. */
export abstract class MessageScreenView extends DataScreenView {
  protected readonly buttons = new DataContainer();

  /** @param centerY the share of the free room that is above the text */
  constructor(message: string, centerY: number) {
    super();
    this.fill = new Color(GROUND, 0.95);
    const { buttons } = this;
    const body = this.addComponent(new DataContainer(), { left: 0, right: 0, centerY });
    const text = Texts.multilined(Texts.white(Texts.sized(Texts.b1(new Text()), dp(23))));
    body.addChild(text, { ...SIDES, align: "center", italic: true, heading: 1 });
    body.addComponent(buttons, { ...SIDES, resizeY: true });
    set(buttons.layout, { enabled: true, spacing: 10 });
    text.whenChanged(["height"], () => (buttons.y = text.height + dp(20)));
    buttons.whenChanged(["y", "height"], () => (body.height = buttons.y + buttons.height));
    text.value = message;
  }
}
