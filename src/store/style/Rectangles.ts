import { KEYLINE } from "store/style/Colors";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import { Rectangle } from "zui/display/Rectangle";

/** A line of one pixel over the parent's whole height, at its left unless moved. */
export function addKeylineVertical(parent: Display, color = KEYLINE): Rectangle {
  return addKeyline(parent, color, { width: 1, top: 0, bottom: 0 });
}

/** A line of one pixel over the parent's whole width, at its top unless moved. */
export function addKeylineHorizontal(parent: Display, color = KEYLINE): Rectangle {
  return addKeyline(parent, color, { height: 1, left: 0, right: 0 });
}

/** Frames a panel with a line of one pixel. */
export function outline(panel: Rectangle): void {
  set(panel, { stroke: new Color(KEYLINE), strokeThickness: 1 });
}

/** Adds a line at the given place. */
export function addKeyline(parent: Display, color = KEYLINE, place: Partial<Rectangle> = {}): Rectangle {
  return set(parent.addChild(new Rectangle(), { fill: new Color(color) }), place);
}
