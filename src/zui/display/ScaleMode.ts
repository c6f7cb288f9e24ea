import { enumeration, type EnumOf } from "zcore/Enum";

/** How a picture meets its box. */
export const ScaleMode = enumeration({ FILL: null, FIT: null, STRETCH: null, NONE: null });
export type ScaleMode = EnumOf<typeof ScaleMode>;
