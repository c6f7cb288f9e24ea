import { enumeration, type EnumOf } from "zcore/Enum";

export const ContainerEvent = enumeration({ SELECTION_CHANGED: null });
export type ContainerEvent = EnumOf<typeof ContainerEvent>;
