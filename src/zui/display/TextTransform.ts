import { enumeration, type EnumOf } from "zcore/Enum";

export const TextTransform = enumeration({ None: null, Uppercase: null, Lowercase: null, Capitalize: null });
export type TextTransform = EnumOf<typeof TextTransform>;
