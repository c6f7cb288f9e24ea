import { dp } from "app/style/Styles";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { set } from "zcore/set";
import type { Display } from "zui/display/Display";
import type { Rectangle } from "zui/display/Rectangle";

/** Stacks the parts of a view whose heights change, where it has no layout. */
export const SmallViews = {
  /** Keeps one part below another. */
  reflowY(above: Display, below: Display, gap = dp(16)): void {
    follow(above, () => (below.top = above.y + above.height + gap));
  },

  /** Has a view end below its last part. */
  setHeightBasedOn(view: Display, last: Display, pad = 0): void {
    follow(last, () => (view.height = last.y + last.height + pad));
  },

  createKeyline(parent: Display): Rectangle {
    return set(addKeylineHorizontal(parent), { left: dp(8), right: dp(8) });
  },
};

function follow(part: Display, place: () => void): void {
  part.whenChanged(["y", "height"], place);
  place();
}
