import { enumeration, type EnumOf } from "zcore/Enum";

/** What a component tells the containers above it. */
export const ComponentEvent = enumeration({ COMPONENT_ADDED: null, COMPONENT_REMOVED: null });
export type ComponentEvent = EnumOf<typeof ComponentEvent>;
