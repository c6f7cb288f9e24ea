import type { Signal0 } from "zsignal/Signal";
import type { Display } from "zui/display/Display";
import type { Direction } from "zui/layout/Direction";
import { Fade } from "zui/transition/Fade";
import { Slide } from "zui/transition/Slide";
import type { AnimationSettings } from "zui/transition/TAnimation";
import type { Transition } from "zui/transition/Transition";
import { Visibility } from "zui/transition/Visibility";

/** How a view comes, and how the one before it goes. */
export class ViewTransition {
  constructor(
    public inTransition: Transition,
    public outTransition: Transition,
  ) {}

  static fade(settings?: AnimationSettings): ViewTransition {
    return new ViewTransition(Fade.up(settings).from(0), Fade.down(settings));
  }

  static slide(direction: Direction, settings?: AnimationSettings): ViewTransition {
    return new ViewTransition(Slide.on(direction, settings), Slide.off(direction, settings));
  }

  static visibility(): ViewTransition {
    return new ViewTransition(Visibility.on(), Visibility.off());
  }

  get transitionInCompleted(): Signal0 {
    return this.inTransition.completed;
  }

  get transitionOutCompleted(): Signal0 {
    return this.outTransition.completed;
  }

  transitionIn(view: Display): void {
    this.inTransition.apply(view);
  }

  transitionOut(view: Display): void {
    this.outTransition.apply(view);
  }
}
