/*
 * Names the three vertical alignments, as values and as a type.
 */
import { enumeration, type EnumOf } from "zcore/Enum";

export const AlignY = enumeration({ top: null, middle: null, bottom: null });
export type AlignY = EnumOf<typeof AlignY>;
