import type { Display } from "zui/display/Display";
import { Icon } from "zui/display/Icon";
import type { Theme } from "zui/input/Theme";

/** Adds the mark of an input or a group, or removes it. Returns the mark that there is now. */
export function requiredMark(target: Display, theme: Theme, mark: Icon | null, marked: boolean): Icon | null {
  if (marked === (mark !== null)) return mark;
  if (mark) {
    target.removeChild(mark);
    return null;
  }
  const icon = new Icon(theme.requiredIcon, theme.requiredIconTextSize, theme.textColorInvalid);
  icon.font = theme.iconFont;
  icon.x = theme.requiredIconX;
  target.addChild(icon);
  return icon;
}
