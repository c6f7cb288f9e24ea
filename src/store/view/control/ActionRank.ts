import { enumeration, type EnumOf } from "zcore/Enum";

/** How much a button asks for attention. */
export const ActionRank = enumeration({
  Primary: null,
  Secondary: null,
  Tertiary: null,
  None: null,
  /** A label without a ground. */
  TextOnly: null,
});
export type ActionRank = EnumOf<typeof ActionRank>;
