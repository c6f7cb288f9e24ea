/*
 * Names the three horizontal alignments, as values and as a type.
 */
import { enumeration, type EnumOf } from "zcore/Enum";

export const AlignX = enumeration({ left: null, center: null, right: null });
export type AlignX = EnumOf<typeof AlignX>;
