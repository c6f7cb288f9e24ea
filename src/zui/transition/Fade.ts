import { TAnimation, type AnimationSettings } from "zui/transition/TAnimation";

export class Fade extends TAnimation {
  constructor(alpha: number, settings?: AnimationSettings) {
    super({ alpha }, settings);
  }

  static up(settings?: AnimationSettings): Fade {
    return new Fade(1, settings);
  }

  static down(settings?: AnimationSettings): Fade {
    return new Fade(0, settings);
  }

  static to(alpha: number, settings?: AnimationSettings): Fade {
    return new Fade(alpha, settings);
  }

  get targetAlpha(): number {
    return this.properties.alpha ?? 0;
  }

  set targetAlpha(alpha: number) {
    this.properties.alpha = alpha;
  }

  /** Sets the alpha with which every run starts. */
  from(alpha: number): this {
    this.pre = (view) => (view.alpha = alpha);
    return this;
  }

  protected override createCopy(): Fade {
    return new Fade(this.targetAlpha);
  }
}
