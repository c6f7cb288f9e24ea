import type { CustomTest, SystemTests } from "smil/data/SystemTests";
import { enumeration, type EnumOf } from "zcore/Enum";

export const EndSync = enumeration({
  First: null,
  Last: null,
  All: null,
  SyncMedia: null,
  Id: (id: string) => ({ id }),
  None: null,
});
export type EndSync = EnumOf<typeof EndSync>;

export const FillType = enumeration({
  Remove: null,
  Freeze: null,
  Hold: null,
  Transition: null,
  Auto: null,
  Inherit: null,
  UseDefault: null,
});
export type FillType = EnumOf<typeof FillType>;

export const RestartType = enumeration({
  Always: null,
  WhenNotActive: null,
  Never: null,
  Inherit: null,
  UseDefault: null,
});
export type RestartType = EnumOf<typeof RestartType>;

export const MediaType = enumeration({
  Text: null,
  Img: null,
  Video: null,
  Ref: null,
  Audio: null,
  TextStream: null,
});
export type MediaType = EnumOf<typeof MediaType>;

export const MediaProtocol = enumeration({ HTTP: null, RTSP: null, FTP: null });
export type MediaProtocol = EnumOf<typeof MediaProtocol>;

export const ParamValueType = enumeration({ Data: null, Ref: null, Object: null });
export type ParamValueType = EnumOf<typeof ParamValueType>;

export interface Param {
  readonly name: string | null;
  readonly value: string | null;
  readonly valueType: ParamValueType;
  readonly type: string | null;
}

export class Base {
  id: string | null = null;
  /** The "class". */
  cls: string | null = null;
  title: string | null = null;
  lang: string | null = null;
}

/** When an element plays. Times are in seconds; null is "indefinite". */
export abstract class ElementBase extends Base {
  begins: (number | null)[] = [];
  ends: (number | null)[] = [];
  /** -1 where the media itself tells its length. */
  dur: number | null = -1;
  min: number | null = 0;
  max: number | null = null;
  endSync: EndSync = EndSync.SyncMedia;
  repeatCount: number | null = 0;
  repeatDur: number | null = -1;
  fill: FillType = FillType.UseDefault;
  fillDefault: FillType = FillType.Inherit;
  restart: RestartType = RestartType.UseDefault;
  restartDefault: RestartType = RestartType.Inherit;
  systemTests: SystemTests | null = null;
  readonly customTests: CustomTest[] = [];
}

export abstract class GroupBase extends ElementBase {
  readonly items: ElementBase[] = [];
}

/** Plays its elements one after another. */
export class Seq extends GroupBase {
  override begins: (number | null)[] = [0];
  override endSync: EndSync = EndSync.None;
}

/** Plays its elements all at once. */
export class Par extends GroupBase {
  override begins: (number | null)[] = [0];
  override endSync: EndSync = EndSync.Last;
}

/** Plays one of its elements at a time. */
export class Excl extends GroupBase {
  override begins: (number | null)[] = [null];
}

/** Plays the first of its elements that suits the device. */
export class Switch extends GroupBase {
  override begins: (number | null)[] = [null];
  allowReorder = false;
}

export class Media extends ElementBase {
  src: string | null = null;
  protocol: MediaProtocol = MediaProtocol.HTTP;
  readonly params: Param[] = [];
  abstract: string | null = null;
  author: string | null = null;
  copyright: string | null = null;
  clipBegin: number | null = null;
  clipEnd: number | null = null;

  constructor(readonly type: MediaType = MediaType.Ref) {
    super();
  }
}
