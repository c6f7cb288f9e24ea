import { enumeration, type EnumOf } from "zcore/Enum";
import { clamp } from "zcore/util/Floats";
import { Signal1 } from "zsignal/Signal";
import type { TCaption } from "zui/player/caption/TCaption";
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
  readonly captions: TCaption[] = [];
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
    public raw: unknown = null,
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
    this.setDefault("url", url);
  }

  get mimeType(): string | null {
    return this.file.mimeType;
  }

  set mimeType(type: string | null) {
    this.setDefault("mimeType", type);
  }

  get params(): Map<string, string> {
    return this.file.params;
  }

  /** All that plays around it. */
  get children(): TMedia[] {
    return this.lists.flat();
  }

  /** Puts the node where its start says, behind those with the same. It leaves the place where it was. */
  add(child: TMedia): void {
    this.adopt(child).push(child);
    this.midRolls.sort(byStart);
  }

  /** The same, before those with the same start. */
  prepend(child: TMedia): void {
    this.adopt(child).unshift(child);
    this.midRolls.sort(byStart);
  }

  /** The start says only whether the node comes before, within or after this one. */
  insert(child: TMedia, index: number): void {
    const list = this.adopt(child);
    list.splice(clamp(Math.round(index), 0, list.length), 0, child);
  }

  remove(child: TMedia): void {
    if (child.parent !== this) return;
    child.parent = null;
    for (const list of this.lists) if (list.includes(child)) list.splice(list.indexOf(child), 1);
  }

  private get lists(): TMedia[][] {
    return [this.preRolls, this.midRolls, this.postRolls];
  }

  private setDefault(name: "url" | "mimeType", value: string | null): void {
    if (this.files.length > 1) throw new Error(`Cannot set default ${name} because media has multiple files`);
    this.file[name] = value;
  }

  /** Takes the node from where it was. Answers where its start puts it. */
  private adopt(child: TMedia): TMedia[] {
    child.parent?.remove(child);
    child.parent = this;
    if (!child.startTime) return this.preRolls;
    return child.startTime === -1 ? this.postRolls : this.midRolls;
  }
}

const byStart = (a: TMedia, b: TMedia) => a.startTime! - b.startTime!;
