import { enumeration, type EnumOf, type EnumValue } from "zcore/Enum";

export const CoreAction = enumeration({
  None: null,
  /** Raises the action once more, from the view that has the focus. */
  BubbleAction: (action: EnumValue) => ({ action }),
  Unavailable: null,
  Error: (message: string | null) => ({ message }),
});
export type CoreAction = EnumOf<typeof CoreAction>;
