import type { Display } from "zui/display/Display";
import { Ease, type EasingFunction } from "zui/transition/Ease";
import { TimeTween, type Ends } from "zui/transition/TimeTween";
import { Transition } from "zui/transition/Transition";

export interface AnimationSettings {
  /** Milliseconds. */
  duration?: number;
  delay?: number;
  ease?: EasingFunction;
}

/** Moves numbers of a view to their end values. */
export class TAnimation extends Transition {
  duration: number;
  delay: number;
  ease: EasingFunction;
  properties: Ends<Display>;
  /** One tween for each view on its way. */
  active: readonly TimeTween<Display>[] = [];
  private someCompleted = false;

  constructor(properties: Ends<Display> = {}, settings: AnimationSettings = {}) {
    super();
    this.properties = properties;
    this.duration = settings.duration ?? TimeTween.defaultDuration;
    this.delay = settings.delay ?? 0;
    this.ease = settings.ease ?? Ease.none;
  }

  static create(properties: Ends<Display>, settings?: AnimationSettings): TAnimation {
    return new TAnimation(properties, settings);
  }

  apply(view: Display): this {
    this.cancel(view);
    this.pre?.(view);
    this.startAnimation(view);
    return this;
  }

  isActive(view: Display): boolean {
    return this.active.some(({ target }) => target === view);
  }

  override cancel(view: Display): void {
    this.active.find(({ target }) => target === view)?.cancel();
  }

  copy(): TAnimation {
    const copy = this.createCopy();
    copy.duration = this.duration;
    copy.delay = this.delay;
    copy.ease = this.ease;
    return copy;
  }

  protected createCopy(): TAnimation {
    return new TAnimation({ ...this.properties });
  }

  private startAnimation(view: Display): void {
    const tween = new TimeTween(view, this.properties, {
      duration: this.duration,
      delay: this.delay,
      easing: this.ease,
      onCancelled: () => this.animationCancelled(view),
      onComplete: () => this.animationComplete(view),
    });
    this.active = [...this.active, tween];
  }

  private animationComplete(view: Display): void {
    this.removeTween(view);
    this.post?.(view);
    this.someCompleted = true;
    this.announce();
  }

  private animationCancelled(view: Display): void {
    this.removeTween(view);
    this.cancelled.dispatch(view);
    this.announce();
  }

  private removeTween(view: Display): void {
    this.active = this.active.filter(({ target }) => target !== view);
  }

  private announce(): void {
    if (this.active.length > 0 || !this.someCompleted) return;
    this.someCompleted = false;
    this.completed.dispatch();
  }
}
