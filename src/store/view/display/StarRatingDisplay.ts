import { dp } from "app/style/Styles";
import { BRAND } from "store/style/Colors";
import { Icon } from "store/style/Icon";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { clamp } from "zcore/util/Floats";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const STARS = 5;
const SIZE = dp(forBuild({ phone: 14, tablet: 18 }));
export const MAX_RATING = 10;

/** The user's rating in blue stars, or else everybody's in bright ones, on a dark page. Both go up to 10. */
export class StarRatingDisplay extends observed(Rectangle, { avgRating: 0, userRating: 0 }) {
  private readonly stars: Text;

  constructor() {
    super();
    this.width = STARS * SIZE;
    this.height = SIZE;
    this.addChild(createStars(), { color: 0x757573 });
    this.stars = this.addChild(createStars(), { width: 0 });
  }

  get bestRating(): number {
    return clamp(this.userRating > 0 ? this.userRating : this.avgRating, 0, MAX_RATING);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.avgRating && !changed.userRating) return;
    this.stars.color = this.userRating > 0 ? BRAND : 0xccccc9;
    this.stars.width = Math.round((this.width * this.bestRating) / MAX_RATING);
  }
}

/** Creates a row of stars, each as wide as the text is high. A narrower text cuts them off. */
function createStars(): Text {
  const stars = { value: Icon.ICON_STAR.repeat(STARS), size: SIZE, autoSize: false, width: STARS * SIZE };
  const text = set(Texts.icon(new Text()), stars);
  text.setAttribute("aria-hidden", "true"); // glyphs can't be read out
  return text;
}
