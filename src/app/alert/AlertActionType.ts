import { enumeration, type EnumOf } from "zcore/Enum";

export const AlertActionType = enumeration({
  Close: null,
  OK: null,
  Retry: null,
  /** An action of the caller's own. */
  CustomAction: (custom: string) => ({ custom }),
});
export type AlertActionType = EnumOf<typeof AlertActionType>;
