import type { TCategory } from "store/api/category/TCategory";
import { enumeration, type EnumOf } from "zcore/Enum";

export const CategoryAction = enumeration({
  Category: (data: unknown) => ({ data }),
  CategorySelectedItem: (category: TCategory) => ({ category }),
  DetailList: (data: unknown) => ({ data }),
  ShowSortFilter: (category: TCategory) => ({ category }),
  /** Loads the lists again that have failed. */
  Retry: null,
});
export type CategoryAction = EnumOf<typeof CategoryAction>;
