import { enumeration, type EnumOf } from "zcore/Enum";

export const AlertType = enumeration({
  Info: null,
  Warning: null,
  Error: null,
  /** A type of the product's own. */
  CustomType: (custom: string) => ({ custom }),
});
export type AlertType = EnumOf<typeof AlertType>;
