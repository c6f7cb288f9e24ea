import { clamp } from "zcore/util/Floats";
import type { Display } from "zui/display/Display";

/** The share of the speed that each step keeps: gliding, and on the way back from beyond an edge. */
const GLIDE = 0.92;
const RETURN = 0.6;
/** The share of the way back to the edge that each step adds to the speed. */
const PULL = 0.1;
/** Below this speed the content stands still. */
const STILL = 0.2;
/** Within this distance the content has arrived. */
const ARRIVED = 0.5;

/** The settings that an axis reads from its scroller. */
interface Scroller {
  readonly target: Display | null;
  readonly spring: number;
  readonly scrollX: boolean;
  readonly scrollY: boolean;
  readonly constrainX: boolean;
  readonly constrainY: boolean;
}

/**
 * The horizontal or the vertical axis of a scroller. Speeds are in pixels per step of 1/60 s, at any frame rate; a
 * positive speed lowers the position.
 */
export class ScrollAxis {
  speed = 0;
  /** The position that the content moves to. */
  goal: number | null = null;
  /** The position that the content had, or was moving to, when the finger came. */
  start = 0;
  private exact = 0;
  /** The share of the way to the goal that each step leaves. */
  private pace = GLIDE;
  /** The position up to which the finger has pulled; beyond an edge the content follows only in part. */
  private pulled = 0;
  /** The last position when the finger took hold of the content. */
  private grabbedMax = 0;

  constructor(
    private readonly scroller: Scroller,
    readonly name: "X" | "Y",
  ) {}

  /** The exact position; the target shows it in whole pixels. */
  get position(): number {
    return this.exact;
  }

  set position(position: number) {
    this.exact = position;
    const { target } = this.scroller;
    if (target) target[`scroll${this.name}` as const] = Math.round(position);
  }

  /** The last position that shows nothing beyond the content. */
  get max(): number {
    return this.scroller.target?.[`maxScroll${this.name}` as const] ?? 0;
  }

  private get size(): number {
    const { target } = this.scroller;
    return (this.name === "X" ? target?.width : target?.height) ?? 0;
  }

  /** Whether the finger moves the content along this axis now. */
  get scrolls(): boolean {
    return this.scroller[`scroll${this.name}` as const] && this.max > 0;
  }

  get isMoving(): boolean {
    return this.speed !== 0 || this.goal !== null;
  }

  /** Where the content would come to rest by itself. */
  get glideEnd(): number {
    return this.position - (this.speed * GLIDE) / (1 - GLIDE);
  }

  /** The nearest position between the edges, where it has to stay between them. */
  bound(position: number): number {
    return this.scroller[`constrain${this.name}` as const] ? clamp(position, 0, this.max) : position;
  }

  moveTo(goal: number, pace = GLIDE): void {
    this.goal = goal;
    this.pace = pace;
    this.speed = 0;
  }

  jumpTo(position: number): void {
    this.goal = null;
    this.speed = 0;
    this.position = position;
    this.grab(); // a finger that holds the content pulls from here
  }

  /** Moves the content just far enough for this part of it to be in view. */
  show(start: number, length: number): void {
    const { position, size } = this;
    const shown = Math.min(start, Math.max(position, start + length - size));
    if (shown !== position) this.jumpTo(this.bound(shown));
  }

  /** Stops the content under the finger. */
  halt(): void {
    this.start = this.goal ?? Math.round(this.position);
    this.goal = null;
    this.speed = 0;
  }

  /** Has the finger pull the content from where it stands. */
  grab(): void {
    const edge = this.bound(this.position);
    this.pulled = edge + (this.position - edge) / (this.scroller.spring || 1);
    this.grabbedMax = this.max;
  }

  pull(way: number): void {
    if (!this.scrolls) return;
    this.pulled -= way;
    const edge = this.bound(this.pulled);
    this.position = edge + (this.pulled - edge) * this.scroller.spring;
  }

  /** Keeps the content under the finger when its size has changed: a shorter one shows its new end. */
  regrab(): void {
    if (this.max < this.grabbedMax) this.position = Math.min(this.position, this.bound(this.position));
    this.grab();
  }

  settle(): void {
    this.position = this.bound(this.position);
  }

  /** Moves the content by a step, or a part of one: gliding, coming back to an edge, or on the way to the goal. */
  step(time: number): void {
    if (this.goal !== null) this.approach(this.bound(this.goal), time);
    else if (this.speed !== 0 || this.bound(this.position) !== this.position) this.glide(time);
  }

  private approach(goal: number, time: number): void {
    const left = this.position - goal;
    if (Math.abs(left) < ARRIVED) this.goal = null;
    this.position = this.goal === null ? goal : goal + left * this.pace ** time;
  }

  private glide(time: number): void {
    const { position } = this;
    const edge = this.bound(position);
    const beyond = position - edge;
    if (beyond !== 0) this.speed += PULL * beyond * time;
    this.speed *= (beyond === 0 ? GLIDE : RETURN) ** time;
    const rests = Math.abs(beyond) <= 1 && Math.abs(this.speed) < STILL;
    if (rests) this.speed = 0;
    this.position = rests ? edge : position - this.speed * time;
    // Without a spring the content stops at the edge.
    if (this.scroller.spring === 0 && this.position !== this.bound(this.position)) {
      this.speed = 0;
      this.settle();
    }
  }
}
