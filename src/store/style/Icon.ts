import * as Icon from "store/style/glyphs";

/** The glyphs of the icon font "norquill-icon", each a text of one character. Only those in use get into a script. */
export { Icon };
export type IconName = keyof typeof Icon;
