import { enumeration, type EnumOf } from "zcore/Enum";

export const NavigationAction = enumeration({
  Back: null,
  Home: null,
  Exit: null,
  Close: null,
  Ok: null,
});
export type NavigationAction = EnumOf<typeof NavigationAction>;
