import type { Display } from "zui/display/Display";
import { Transition } from "zui/transition/Transition";

/** Shows, hides or toggles a view at once. */
export class Visibility extends Transition {
  constructor(public visible: boolean | null = null) {
    super();
  }

  static on(): Visibility {
    return new Visibility(true);
  }

  static off(): Visibility {
    return new Visibility(false);
  }

  static toggle(): Visibility {
    return new Visibility();
  }

  apply(view: Display): this {
    this.pre?.(view);
    view.visible = this.visible ?? !view.visible;
    this.post?.(view);
    this.completed.dispatch();
    return this;
  }

  copy(): Visibility {
    return new Visibility(this.visible);
  }
}
