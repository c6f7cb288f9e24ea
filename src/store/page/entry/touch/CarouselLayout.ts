import type { Pageable } from "store/view/layout/Pageable";
import { Signal0 } from "zsignal/Signal";
import { Layout } from "zui/layout/Layout";

/** Reports swipes to views that turn their pages themselves. Arranges nothing. */
export class CarouselLayout extends Layout implements Pageable {
  readonly goLeft = new Signal0();
  readonly goRight = new Signal0();

  constructor() {
    super();
    this.enabled = false;
  }

  pageLeft(): null {
    this.goLeft.dispatch();
    return null;
  }

  pageRight(): null {
    this.goRight.dispatch();
    return null;
  }
}
