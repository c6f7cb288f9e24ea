import type { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";

export const ProfileAction = enumeration({
  Bookmark: (item: TItem) => ({ item }),
  Rate: (item: TItem, rating: number) => ({ item, rating }),
});
export type ProfileAction = EnumOf<typeof ProfileAction>;
