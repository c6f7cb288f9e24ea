import { enumeration, type EnumOf } from "zcore/Enum";
import type { Rectangle } from "zui/display/Rectangle";
import { MediaType, TMedia } from "zui/player/media/TMedia";

/** Forms in which something can be shown above a film; the later ones are preferred. */
export const NonLinearType = enumeration({
  None: null,
  Unsupported: (detail: string) => ({ detail }),
  Script: null,
  Html: null,
  IFrame: null,
  Swf: null,
  Image: null,
  Text: null,
});
export type NonLinearType = EnumOf<typeof NonLinearType>;

/** Something shown above a film, or in its place. */
export class TNonLinear extends TMedia {
  override type: MediaType = MediaType.NonLinear;
  nonLinearType: NonLinearType = NonLinearType.None;
  rect: Rectangle | null = null;
}
