import { enumeration, type EnumOf } from "zcore/Enum";

/** With a finger buttons act when let go, with keys when pressed. */
export const InputMode = enumeration({ TOUCH: null, KEY: null });
export type InputMode = EnumOf<typeof InputMode>;
