import { enumeration, type EnumOf } from "zcore/Enum";

export const HeaderAction = enumeration({
  ShowHeader: null,
  HideHeader: null,
});
export type HeaderAction = EnumOf<typeof HeaderAction>;
