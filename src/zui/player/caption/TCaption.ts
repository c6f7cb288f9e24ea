import type { CaptionStyle } from "zui/player/PlayerConfig";
import { TPlayerError } from "zui/player/TPlayerError";

/** An error in a film's captions. It is never fatal: the film plays on without them. */
export class CaptionError extends TPlayerError {
  static readonly UNKNOWN = 8000;
  static readonly HTTP = 8001;

  constructor(
    override code: number = CaptionError.UNKNOWN,
    override info = "",
    override data: unknown = null,
  ) {
    super(false);
  }
}

/** A part of a caption's text, with its own look. */
interface TextRun {
  readonly value: string;
  readonly style: Partial<CaptionStyle>;
}

/** A text shown for a while above a film. Times are in seconds. */
export class TCaption {
  startTime: number | null = null;
  duration: number | null = null;
  style: Partial<CaptionStyle> = { alignX: 0.5, alignY: 1, width: 1, height: 1 };
  readonly values: TextRun[] = [];
  readonly children: TCaption[] = [];
  readonly errors: CaptionError[] = [];

  constructor(
    /** The record that the caption was made from. */
    readonly raw: unknown = null,
    readonly id: string | null = null,
  ) {}

  inRange(time: number): boolean {
    const start = this.startTime ?? 0;
    return time >= start && time < start + (this.duration ?? 0);
  }

  /** Without a style of its own, the text takes the caption's. */
  addText(value: string, style: Partial<CaptionStyle> = { ...this.style }): TextRun {
    const run = { value, style };
    this.values.push(run);
    return run;
  }

  /** Adds a part that is there at the same time, and may stand elsewhere. */
  addChild(): TCaption {
    const child = new TCaption(null, this.id);
    child.startTime = this.startTime;
    child.duration = this.duration;
    child.style = { ...this.style };
    this.children.push(child);
    return child;
  }

  toString(): string {
    return this.values.map(({ value }) => value).join("");
  }
}
