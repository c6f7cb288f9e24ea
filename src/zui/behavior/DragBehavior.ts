import { Signal0 } from "zsignal/Signal";
import { Behavior } from "zui/core/Behavior";
import type { Display } from "zui/display/Display";
import type { Touch } from "zui/event/Touch";

/** Moves its target with the finger, inside a box that the owner sets. */
export class DragBehavior extends Behavior {
  minimumX = 0;
  minimumY = 0;
  maximumX = 0;
  maximumY = 0;
  readonly dragStarted = new Signal0();
  readonly dragUpdated = new Signal0();
  readonly dragStopped = new Signal0();

  constructor(target: Display | null = null) {
    super();
    this.target = target;
  }

  protected override add(): void {
    this.target!.touchStarted.add(this.startDrag);
    this.target!.setStyle("touchAction", "none");
  }

  protected override remove(): void {
    this.target!.touchStarted.remove(this.startDrag);
    this.target!.setStyle("touchAction", null);
  }

  private readonly startDrag = (touch: Touch) => {
    const { target } = this;
    if (!this.enabled || !target) return;
    const { x, y } = target;
    touch.capture(); // all others that follow the touch let go
    touch.updated.add(() => {
      target.x = Math.round(Math.min(this.maximumX, Math.max(this.minimumX, x + touch.totalChangeX)));
      target.y = Math.round(Math.min(this.maximumY, Math.max(this.minimumY, y + touch.totalChangeY)));
      this.dragUpdated.dispatch();
    });
    touch.completed.add(() => this.dragStopped.dispatch());
    this.dragStarted.dispatch();
  };
}
