import { enumeration, type EnumOf } from "zcore/Enum";

export const CategoryListAction = enumeration({
  ShowCategoryList: (data: unknown) => ({ data }),
});
export type CategoryListAction = EnumOf<typeof CategoryListAction>;
