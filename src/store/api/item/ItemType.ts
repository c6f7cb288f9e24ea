import { enumeration, type EnumOf } from "zcore/Enum";

export const ItemType = enumeration({
  Movie: null,
  Show: null,
  Season: null,
  Episode: null,
  Bundle: null,
  Trailer: null,
  Link: null,
  Schedule: null,
  Article: null,
  Unknown: null,
});
export type ItemType = EnumOf<typeof ItemType>;
