import { dp } from "app/style/Styles";
import { Icon as GlyphIcon } from "zui/display/Icon";

/** A glyph of the icon font, white and 24 high unless told otherwise. */
export class Icon extends GlyphIcon {
  constructor(glyph = "", size = dp(24), color = 0xffffff) {
    super(glyph, size, color);
  }
}
