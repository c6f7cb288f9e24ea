import { set } from "zcore/set";
import { NonLinearType, TNonLinear } from "zui/player/media/TNonLinear";
import { NonLinearMessageView } from "zui/player/view/NonLinearMessageView";

/** Makes a media that shows a text. */
export function createMessage(text: string): TNonLinear {
  return set(new TNonLinear(null, null, text), {
    nonLinearType: NonLinearType.Text,
    rect: new NonLinearMessageView(text),
  });
}
