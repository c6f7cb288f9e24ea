import { enumeration, type EnumOf } from "zcore/Enum";

/** What a token is good for. */
export const TokenScope = enumeration({
  Catalog: null,
  Commerce: null,
  Settings: null,
  Companion: null,
  Identity: null,
  Epg: null,
  ConfirmUserAccount: null,
  ChangePassword: null,
});
export type TokenScope = EnumOf<typeof TokenScope>;
