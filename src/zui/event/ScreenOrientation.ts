import { enumeration, type EnumOf } from "zcore/Enum";

export const ScreenOrientation = enumeration({
  OrientationUnknown: null,
  LandscapeLeft: null,
  LandscapeRight: null,
  Portrait: null,
  PortraitUpsideDown: null,
});
export type ScreenOrientation = EnumOf<typeof ScreenOrientation>;
