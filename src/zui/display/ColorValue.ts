import { enumeration, type EnumOf } from "zcore/Enum";

/** Colours by name; `Color.toInt` gives the number. */
export const ColorValue = enumeration({
  black: null,
  white: null,
  red: null,
  green: null,
  blue: null,
  yellow: null,
  aqua: null,
  fuchsia: null,
  gray: (level: number) => ({ level }),
  rgb: (red: number, green: number, blue: number) => ({ red, green, blue }),
  hsl: (hue: number, saturation: number, lightness: number) => ({ hue, saturation, lightness }),
});
export type ColorValue = EnumOf<typeof ColorValue>;
