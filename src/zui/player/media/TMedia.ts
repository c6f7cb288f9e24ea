import { enumeration, type EnumOf } from "zcore/Enum";
import { Signal1 } from "zsignal/Signal";
import { MediaFile } from "zui/player/media/MediaFile";
import type { MediaEvent } from "zui/player/media/MediaEvent";
import type { TNonLinear } from "zui/player/media/TNonLinear";
import type { Player } from "zui/player/Player";
import type { TPlayerError } from "zui/player/TPlayerError";

export const MediaType = enumeration({
  None: null,
  /** The programme itself. */
  Feature: null,
  Video: null,
  Image: null,
  /** Holds advertisements. */
  AdBreak: null,
  NonLinear: null,
});
export type MediaType = EnumOf<typeof MediaType>;

/** Fills a node that can't be played before: dispatched with it, answers by one of its signals. */
export class ResolveMedia extends Signal1<TMedia> {
  readonly completed = new Signal1<TMedia>();
  /** The reasons are in the node's errors. */
  readonly failed = new Signal1<TMedia>();
}

/** Something to be played, with what comes before, within and after it. Times are in seconds. */
export class TMedia {
  type: MediaType = MediaType.None;
  /** Where in its parent it plays: null or 0 before it, -1 after it. */
  startTime: number | null = 0;
  /** Null or less than 0 where only the file itself tells. */
  duration: number | null = null;
  /** From when on the user may skip it. */
  minDuration: number | null = null;
  /** Where it begins the first time; null for its start. */
  resumeTime: number | null = null;
  /** The user may neither seek in it nor leave it out. */
  required = false;
  /** What a click opens. */
  clickThrough: string | null = null;
  parent: TMedia | null = null;
  /** The last is the one that plays. */
  readonly files: MediaFile[] = [];
  readonly preRolls: TMedia[] = [];
  /** In the order of their start. */
  readonly midRolls: TMedia[] = [];
  readonly postRolls: TMedia[] = [];
  readonly errors: TPlayerError[] = [];
  /** Shown above it, by their ids. */
  readonly nonLinearResources = new Map<string, TNonLinear>();
  /** Has to run before this can play. */
  resolve: ResolveMedia | null = null;

  /** What the player does with it. */
  readonly resolved = new Signal1<Player>();
  readonly started = new Signal1<Player>();
  readonly paused = new Signal1<Player>();
  readonly resumed = new Signal1<Player>();
  readonly completed = new Signal1<Player>();
  readonly errored = new Signal1<Player>();
  readonly removed = new Signal1<Player>();
  /** What others want to hear of. */
  readonly trackEvent = new Signal1<MediaEvent>();

  constructor(
    /** The record that it was made from. */
    readonly raw: unknown = null,
    public id: string | null = null,
    public title: string | null = null,
  ) {}

  /** Makes one where there is none yet. */
  get file(): MediaFile {
    if (this.files.length === 0) this.files.push(new MediaFile());
    return this.files.at(-1)!;
  }

  get url(): string | null {
    return this.file.url;
  }

  set url(url: string | null) {
    if (this.files.length > 1) throw new Error("Cannot set default url because media has multiple files");
    this.file.url = url;
  }

  get params(): Map<string, string> {
    return this.file.params;
  }

  /** Takes the node from where it was, and puts it where its start says, behind those with the same. */
  add(child: TMedia): void {
    child.parent?.remove(child);
    child.parent = this;
    const { startTime } = child;
    if (!startTime) this.preRolls.push(child);
    else if (startTime === -1) this.postRolls.push(child);
    else {
      const next = this.midRolls.findIndex((other) => other.startTime! > startTime);
      this.midRolls.splice(next < 0 ? this.midRolls.length : next, 0, child);
    }
  }

  /** Puts the node among those that come before this one. */
  insertPreRoll(child: TMedia, index: number): void {
    child.parent?.remove(child);
    child.parent = this;
    this.preRolls.splice(index, 0, child);
  }

  /** Lets go of all that plays around it. */
  clear(): void {
    for (const child of [...this.preRolls, ...this.midRolls, ...this.postRolls]) this.remove(child);
    this.nonLinearResources.clear();
  }

  remove(child: TMedia): void {
    if (child.parent !== this) return;
    child.parent = null;
    for (const list of [this.preRolls, this.midRolls, this.postRolls])
      if (list.includes(child)) list.splice(list.indexOf(child), 1);
  }
}
