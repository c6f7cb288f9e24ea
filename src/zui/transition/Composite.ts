import type { Display } from "zui/display/Display";
import { Transition } from "zui/transition/Transition";

/** Several transitions of one view, together or one after the other. */
export class Composite extends Transition {
  readonly transitions: Transition[] = [];
  private completedCount = 0;
  private view: Display | null = null;

  constructor(readonly isParallel = true) {
    super();
  }

  static parallel(): Composite {
    return new Composite(true);
  }

  static sequential(): Composite {
    return new Composite(false);
  }

  add(transition: Transition): this {
    this.transitions.push(transition);
    transition.completed.add(() => this.partCompleted());
    transition.cancelled.add((view) => this.partCancelled(view));
    return this;
  }

  apply(view: Display): this {
    this.cancel(view);
    this.completedCount = 0;
    this.view = view;
    this.pre?.(view);
    if (this.transitions.length === 0) this.end(view);
    else if (this.isParallel) for (const transition of this.transitions) transition.apply(view);
    else this.transitions[0]!.apply(view);
    return this;
  }

  override cancel(view: Display): void {
    for (const transition of this.transitions) transition.cancel(view);
  }

  copy(): Composite {
    const copy = new Composite(this.isParallel);
    for (const transition of this.transitions) copy.add(transition.copy());
    return copy;
  }

  private partCompleted(): void {
    const { view } = this;
    if (!view) return;
    this.completedCount++;
    if (this.completedCount === this.transitions.length) this.end(view);
    else if (!this.isParallel) this.transitions[this.completedCount]!.apply(view);
  }

  private partCancelled(view: Display): void {
    if (view !== this.view) return;
    this.view = null;
    this.cancelled.dispatch(view);
  }

  private end(view: Display): void {
    this.view = null;
    this.post?.(view);
    this.completed.dispatch();
  }
}
