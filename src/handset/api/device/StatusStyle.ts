import { enumeration, type EnumOf } from "zcore/Enum";

export const StatusStyle = enumeration({
  Default: null,
  LightContent: null,
  BlackTranslucent: null,
  BlackOpaque: null,
  ColorByName: (color: string) => ({ color }),
  ColorByHexString: (color: string) => ({ color }),
});
export type StatusStyle = EnumOf<typeof StatusStyle>;
