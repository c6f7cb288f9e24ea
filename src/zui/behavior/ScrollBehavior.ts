import { clamp } from "zcore/util/Floats";
import { Behavior } from "zui/core/Behavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import { Key } from "zui/event/Key";
import type { Touch } from "zui/event/Touch";
import { AlignX } from "zui/layout/AlignX";
import { AlignY } from "zui/layout/AlignY";
import { Layout } from "zui/layout/Layout";
import { Lib } from "zui/Lib";
import { TimeTween, type TweenSettings } from "zui/transition/TimeTween";

/** What a step leaves of the speed: gliding, and on the way back from beyond an edge. */
const GLIDE = 0.92;
const RETURN = 0.6;
/** What a step leaves of the way to the target of `scrollTo`. */
const APPROACH = 0.6;
/** The share of the way back to the edge that each step adds to the speed. */
const PULL = 0.1;
/** Slower than this is standing still. */
const STILL = 0.2;
/** Further than this from its start, a touch is no tap. */
const TAP_RADIUS = 2;

/**
 * Scrolls its target's content with the finger: stretched beyond the edges, gliding on after the release.
 * Speeds are in pixels per step of 1/60 s, whatever the rate of the frames; a positive speed lowers the
 * position.
 */
export class ScrollBehavior extends observed(Behavior, {
  /** Whether the content scrolls along that axis. */
  scrollX: true,
  scrollY: true,
}) {
  /** Whether that axis stays between the edges. */
  constrainX = true;
  constrainY = true;
  /** How far the content follows the finger beyond an edge; at 0 it stays there. */
  spring = 0.5;
  /** Whether `scrollTo` may animate at all. */
  animated = true;
  /** With settings, `scrollTo` moves by a tween, else by a quick approach. */
  tweenSettings: (TweenSettings & { onStart?: () => void }) | null = null;
  inertiaEnabled = true;
  touchEnabled = true;
  /** Where `setTarget` puts a child. */
  alignSelectionX: AlignX = AlignX.center;
  alignSelectionY: AlignY = AlignY.middle;
  targetX: number | null = null;
  targetY: number | null = null;
  protected startScrollX = 0;
  protected startScrollY = 0;
  protected velocityX = 0;
  protected velocityY = 0;
  private activeTween: TimeTween | null = null;
  private dragging = false;
  private realX = 0;
  private realY = 0;

  constructor(target: Display | null = null) {
    super();
    this.target = target;
  }

  /** The exact position; the target shows it in whole pixels. */
  get realScrollX(): number {
    return this.realX;
  }

  set realScrollX(x: number) {
    this.realX = x;
    if (this.target) this.target.scrollX = Math.round(x);
  }

  get realScrollY(): number {
    return this.realY;
  }

  set realScrollY(y: number) {
    this.realY = y;
    if (this.target) this.target.scrollY = Math.round(y);
  }

  scrollTo(x: number, y: number, animate = true): void {
    const { target, tweenSettings } = this;
    if (!this.enabled || !target) return;
    this.targetX = this.constrainX ? clamp(x, 0, target.maxScrollX) : x;
    this.targetY = this.constrainY ? clamp(y, 0, target.maxScrollY) : y;
    tweenSettings?.onStart?.();
    if (!animate || !this.animated || Key.held) {
      this.endTween();
      this.realScrollX = this.targetX;
      this.realScrollY = this.targetY;
      tweenSettings?.onComplete?.();
    } else if (tweenSettings) {
      const ends = { realScrollX: this.targetX, realScrollY: this.targetY };
      this.targetX = this.targetY = null;
      this.velocityX = this.velocityY = 0;
      this.activeTween = new TimeTween<ScrollBehavior>(this, ends, tweenSettings);
    } else this.coast();
  }

  /** Scrolls until the child stands where the alignment says. */
  setTarget(child: Display, animate = true): void {
    const target = this.target!;
    const { paddingLeft, paddingRight, paddingTop, paddingBottom } =
      target.layout instanceof Layout ? target.layout : noPadding;
    const freeX = target.width - paddingLeft - paddingRight - child.width;
    const freeY = target.height - paddingTop - paddingBottom - child.height;
    const x = Math.round(child.x - paddingLeft - (freeX * this.alignSelectionX.index) / 2);
    const y = Math.round(child.y - paddingTop - (freeY * this.alignSelectionY.index) / 2);
    if (x !== this.targetX || y !== this.targetY) this.scrollTo(x, y, animate);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (this.isRunning && (changed.scrollX || changed.scrollY)) this.claimFinger();
  }

  protected override update(changed: Changed<Display>): void {
    const { contentWidth, contentHeight, width, height } = changed;
    if (!this.isRunning || !(contentWidth || contentHeight || width || height)) return;
    this.claimFinger();
    // A list that became shorter must not stay scrolled beyond its end.
    if (this.dragging) return;
    if (this.isMoving) this.coast();
    else this.settle();
  }

  protected override startRunning(): void {
    this.target!.touchStarted.add(this.onTouch);
    for (const { element } of this.clipping())
      element.addEventListener("scroll", this.onReveal, { passive: true });
    this.claimFinger();
    this.coast();
  }

  protected override stopRunning(): void {
    this.target!.touchStarted.remove(this.onTouch);
    for (const { element } of this.clipping()) element.removeEventListener("scroll", this.onReveal);
    this.target!.setStyle("touchAction", null);
    this.rest();
  }

  protected startScroll(touch: Touch): void {
    if (!this.enabled || !this.touchEnabled) return;
    const moving = Math.hypot(this.velocityX, this.velocityY) > 1 || this.isTweening;
    this.endTween();
    this.rest();
    this.dragging = true;
    this.velocityX = this.velocityY = 0;
    this.targetX = this.targetY = null;
    this.startScrollX = Math.round(this.realX);
    this.startScrollY = Math.round(this.realY);
    touch.completed.add(this.onEnd);
    touch.updated.add(this.onMove);
    // The finger that stops a gliding list presses nothing in it.
    if (moving) touch.capture();
    else touch.captured.add(this.onLoss);
  }

  protected updateScroll(touch: Touch): void {
    const { target } = this;
    if (!this.enabled || !target) return;
    const dx = Math.round(touch.totalChangeX);
    const dy = Math.round(touch.totalChangeY);
    if (!touch.isCaptured && this.isMine(dx, dy)) {
      touch.captured.remove(this.onLoss);
      touch.capture();
    }
    if (this.scrollX && target.maxScrollX > 0)
      this.realScrollX = this.stretch(this.startScrollX - dx, this.constrainX, target.maxScrollX);
    if (this.scrollY && target.maxScrollY > 0)
      this.realScrollY = this.stretch(this.startScrollY - dy, this.constrainY, target.maxScrollY);
  }

  /** Somebody else has captured the touch: the content goes back to where it was. */
  protected cancelScroll(touch: Touch): void {
    touch.completed.remove(this.onEnd);
    touch.updated.remove(this.onMove);
    this.dragging = false;
    this.velocityX = this.velocityY = 0;
    this.realScrollX = this.startScrollX;
    this.realScrollY = this.startScrollY;
    this.coast();
  }

  protected stopScroll(touch: Touch): void {
    this.dragging = false;
    const { target } = this;
    if (!target) return;
    this.velocityX = this.scrollX && target.maxScrollX > 0 ? touch.speedX : 0;
    this.velocityY = this.scrollY && target.maxScrollY > 0 ? touch.speedY : 0;
    this.coast();
  }

  /** One frame of gliding, of coming back to an edge, or of the way to a target. */
  protected updateInertia(): void {
    if (this.isRunning && !this.inertiaEnabled) this.settle();
    if (!this.isRunning || !this.inertiaEnabled) {
      this.rest();
      return;
    }
    const target = this.target!;
    for (let left = Lib.elapsed; left > 0; left--) {
      const time = Math.min(left, 1);
      if (this.scrollX) {
        const max = this.constrainX ? target.maxScrollX : null;
        [this.realScrollX, this.velocityX] = this.step(this.realX, this.velocityX, this.targetX, max, time);
      }
      if (this.scrollY) {
        const max = this.constrainY ? target.maxScrollY : null;
        [this.realScrollY, this.velocityY] = this.step(this.realY, this.velocityY, this.targetY, max, time);
      }
    }
    if (!this.isMoving) this.rest();
  }

  private get isMoving(): boolean {
    return this.velocityX !== 0 || this.velocityY !== 0 || this.isTweening;
  }

  private get isTweening(): boolean {
    return this.activeTween?.isActive ?? false;
  }

  private settle(): void {
    const target = this.target!;
    if (this.scrollX && this.constrainX) this.realScrollX = clamp(this.realX, 0, target.maxScrollX);
    if (this.scrollY && this.constrainY) this.realScrollY = clamp(this.realY, 0, target.maxScrollY);
  }

  /** The next position and speed on one axis. */
  private step(
    position: number,
    speed: number,
    target: number | null,
    max: number | null,
    time: number,
  ): [position: number, speed: number] {
    let friction = GLIDE;
    let settled: number | null = null;
    let far = false;
    if (target !== null) {
      settled = max === null ? target : clamp(target, 0, max);
      speed = ((position - settled) * (1 - APPROACH ** time)) / time;
      friction = 1;
    } else if (max !== null) {
      const edge = clamp(position, 0, max);
      if (this.spring === 0 && (position <= 0 || position >= max)) return [edge, 0];
      if (position !== edge) {
        speed += PULL * (position - edge) * time;
        friction = RETURN;
        settled = edge;
        far = Math.abs(position - edge) > 1;
      }
    }
    speed *= friction ** time;
    if (!far && Math.abs(speed) < STILL) return [settled ?? position - speed, 0];
    return [position - speed * time, speed];
  }

  private stretch(position: number, constrained: boolean, max: number): number {
    if (!constrained) return position;
    const edge = clamp(position, 0, max);
    return Math.round(edge + (position - edge) * this.spring);
  }

  /** Whether a movement is no tap any more, and goes along an axis that scrolls. */
  private isMine(dx: number, dy: number): boolean {
    if (Math.hypot(dx, dy) <= TAP_RADIUS) return false;
    const vertical = Math.abs(Math.round(Math.atan2(dy, dx) / (Math.PI / 2))) === 1;
    return vertical ? this.scrollY : this.scrollX;
  }

  /** Leaves to the page what it scrolls itself around here. */
  private claimFinger(): void {
    const target = this.target!;
    const x = this.scrollX && target.maxScrollX > 0;
    const y = this.scrollY && target.maxScrollY > 0;
    target.setStyle("touchAction", x ? (y ? "none" : "pan-y") : y ? "pan-x" : null);
  }

  /** What may cut the content off: the target itself, or the container whose content it is. */
  private clipping(): Display[] {
    const { parent } = this.target!;
    return parent ? [this.target!, parent] : [this.target!];
  }

  private coast(): void {
    Lib.frameEntered.add(this.onFrame);
  }

  private rest(): void {
    Lib.frameEntered.remove(this.onFrame);
  }

  private endTween(): void {
    if (this.isTweening) this.activeTween!.cancel();
  }

  private readonly onTouch = (touch: Touch) => {
    this.startScroll(touch);
  };
  private readonly onMove = (touch: Touch) => {
    this.updateScroll(touch);
  };
  private readonly onEnd = (touch: Touch) => {
    this.stopScroll(touch);
  };
  private readonly onLoss = (touch: Touch) => {
    this.cancelScroll(touch);
  };
  private readonly onFrame = () => {
    this.updateInertia();
  };

  /** The page scrolls a clipped view to show what the keyboard goes to: the way is the toolkit's from then on. */
  private readonly onReveal = () => {
    for (const { clip, element } of this.clipping()) {
      const { scrollLeft, scrollTop } = element;
      if (!clip || (scrollLeft === 0 && scrollTop === 0)) continue;
      element.scrollTo(0, 0);
      this.realScrollX += scrollLeft;
      this.realScrollY += scrollTop;
    }
  };
}

const noPadding = { paddingLeft: 0, paddingRight: 0, paddingTop: 0, paddingBottom: 0 };
