import { KeyAction } from "zui/event/KeyAction";
import { KeyMapBase } from "zui/event/KeyMapBase";

/** The keys of a keyboard. */
export class KeyMap extends KeyMapBase {
  constructor() {
    super();
    this.set(37, KeyAction.LEFT);
    this.set(39, KeyAction.RIGHT);
    this.set(38, KeyAction.UP);
    this.set(40, KeyAction.DOWN);
    this.set(13, KeyAction.OK);
    this.set(8, KeyAction.BACK);
    this.set(32, KeyAction.SPACE);
    this.set(190, KeyAction.DEBUG);
    this.set(82, KeyAction.RED);
    this.set(71, KeyAction.GREEN);
    this.set(89, KeyAction.YELLOW);
    this.set(66, KeyAction.BLUE);
    for (let digit = 0; digit <= 9; digit++) this.set(48 + digit, KeyAction.NUMBER(digit));
  }
}
