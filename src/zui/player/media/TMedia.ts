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

/** Completes a node that can't be played yet. It is dispatched with the node, and answers by one of its signals. */
export class ResolveMedia extends Signal1<TMedia> {
  readonly completed = new Signal1<TMedia>();
  /** Dispatched where that failed; the reasons are in the node's errors. */
  readonly failed = new Signal1<TMedia>();
}

/** A media to play, with those before, within and after it. Times are in seconds. */
export class TMedia {
  type: MediaType = MediaType.None;
  /** When it plays within its parent: null or 0 for before it, -1 for after it. */
  startTime: number | null = 0;
  /** Null or less than 0 where only the file itself tells its length. */
  duration: number | null = null;
  /** The time from which the user may skip the media. */
  minDuration: number | null = null;
  /** The position at which the media begins the first time; null for its start. */
  resumeTime: number | null = null;
  /** Whether the user may neither seek in the media nor skip it. */
  required = false;
  /** The address that a click opens. */
  clickThrough: string | null = null;
  parent: TMedia | null = null;
  /** The files to choose from: the last one plays. */
  readonly files: MediaFile[] = [];
  readonly preRolls: TMedia[] = [];
  /** The media within this one, in the order of their start. */
  readonly midRolls: TMedia[] = [];
  readonly postRolls: TMedia[] = [];
  readonly errors: TPlayerError[] = [];
  /** What is shown above the media, by id. */
  readonly nonLinearResources = new Map<string, TNonLinear>();
  readonly captions: TCaption[] = [];
  /** Completes the media before it can play. */
  resolve: ResolveMedia | null = null;

  /** Dispatched by the player as it plays the media. */
  readonly resolved = new Signal1<Player>();
  readonly started = new Signal1<Player>();
  readonly paused = new Signal1<Player>();
  readonly resumed = new Signal1<Player>();
  readonly completed = new Signal1<Player>();
  readonly errored = new Signal1<Player>();
  readonly removed = new Signal1<Player>();
  /** Tells those who track the media of its events. */
  readonly trackEvent = new Signal1<MediaEvent>();

  constructor(
    /** The record that the media was made from. */
    public raw: unknown = null,
    public id: string | null = null,
    public title: string | null = null,
  ) {}

  /** The file that plays; made where there is none yet. */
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

  /** All media that play before, within and after this one. */
  get children(): TMedia[] {
    return this.lists.flat();
  }

  /** Adds a node where its start says, behind those with the same start. The node leaves its former parent. */
  add(child: TMedia): void {
    this.adopt(child).push(child);
    this.midRolls.sort(byStart);
  }

  /** Adds a node like `add`, but before those with the same start. */
  prepend(child: TMedia): void {
    this.adopt(child).unshift(child);
    this.midRolls.sort(byStart);
  }

  /** Adds a node at the index; its start says only whether it plays before, within or after this one. */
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

  /** Takes the node from its former parent. Returns the list to which its start assigns it. */
  private adopt(child: TMedia): TMedia[] {
    child.parent?.remove(child);
    child.parent = this;
    if (!child.startTime) return this.preRolls;
    return child.startTime === -1 ? this.postRolls : this.midRolls;
  }
}

const byStart = (a: TMedia, b: TMedia) => a.startTime! - b.startTime!;
