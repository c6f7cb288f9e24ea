import { enumeration, type EnumOf } from "zcore/Enum";

export const PlatformType = enumeration({
  Android: null,
  BlackBerry: null,
  Ios: null,
  Tizen: null,
  WebOs: null,
  WindowsPhone7: null,
  WindowsPhone8: null,
  Unknown: null,
});
export type PlatformType = EnumOf<typeof PlatformType>;
