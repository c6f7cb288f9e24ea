import { enumeration, type EnumOf } from "zcore/Enum";

export const FormLabelPosition = enumeration({ Left: null, Top: null, Right: null, Bottom: null });
export type FormLabelPosition = EnumOf<typeof FormLabelPosition>;
