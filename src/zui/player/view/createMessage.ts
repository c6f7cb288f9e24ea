import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";
import { NonLinearType, TNonLinear } from "zui/player/media/TNonLinear";

const INSET = 20;

/** Fills the player with a text. */
export function createMessage(text: string): TNonLinear {
  const rect = set(new Rectangle(), { left: 0, top: 0, right: 0, bottom: 0, fill: new Color(0x000000) });
  rect.addChild(new Text(), {
    left: INSET,
    top: INSET,
    right: INSET,
    bottom: INSET,
    color: 0xdddddd,
    wrap: true,
    autoSize: false,
    value: text,
  });
  return set(new TNonLinear(null, null, text), { nonLinearType: NonLinearType.Text, rect });
}
