import type { Pageable } from "store/view/layout/Pageable";
import type { ScrollAxis } from "zui/behavior/ScrollAxis";
import { ScrollBehavior } from "zui/behavior/ScrollBehavior";
import { SLACK, type Touch } from "zui/event/Touch";
import type { AbstractLayout } from "zui/layout/AbstractLayout";
import { Ease } from "zui/transition/Ease";

/**
 * Scrolls sideways by whole pages, as the target's layout has them, and leaves the way up and down to the page.
 *
 * Swipes count even where nothing scrolls, since a layout may just pass them on to its view.
 */
export class ScrollSnapBehavior extends ScrollBehavior {
  override tapRadius = SLACK; // a finger that rolls as it taps turns no page
  /** In pixels a second: a swipe as fast as this turns a page in its direction, however short it is. */
  thresholdVelocity = 50;
  /** In pixels: a slower swipe has to be as long as this. */
  thresholdX = 0;
  override tweenSettings: ScrollBehavior["tweenSettings"] = { duration: 350, easing: Ease.outCubic };

  protected override claims(axis: ScrollAxis): boolean {
    return axis.name === "X" ? this.scrollX : super.claims(axis);
  }

  protected override landing({ name, position, max, start }: ScrollAxis, touch: Touch): number | null {
    if (name === "Y") return null;
    if (max > 0 && (position <= 0 || position >= max)) return position;
    const way = touch.totalChangeX;
    const speed = touch.speedX * 60;
    const turns =
      Math.abs(speed) >= this.thresholdVelocity
        ? way * speed > 0
        : way !== 0 && Math.abs(way) >= this.thresholdX;
    const { layout } = this.target!;
    if (!turns || !isPageable(layout)) return start;
    return (way > 0 ? layout.pageLeft(start) : layout.pageRight(start)) ?? start;
  }
}

function isPageable(layout: AbstractLayout | null): layout is AbstractLayout & Pageable {
  return layout !== null && "pageLeft" in layout;
}
