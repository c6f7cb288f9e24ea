import { enumeration, type EnumOf } from "zcore/Enum";

/** Where a neighbour lies, or where a view moves to. */
export const Direction = enumeration({
  next: null,
  previous: null,
  up: null,
  down: null,
  left: null,
  right: null,
});
export type Direction = EnumOf<typeof Direction>;
