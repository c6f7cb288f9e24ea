import { enumeration, type EnumOf } from "zcore/Enum";

/** Bubbles from a button that acts. */
export const ButtonEvent = enumeration({ BUTTON_ACTIONED: null });
export type ButtonEvent = EnumOf<typeof ButtonEvent>;
