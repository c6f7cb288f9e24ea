import { VantoriGetSessionItemsCommand } from "keltra/zxol/catalogue/VantoriGetSessionItemsCommand";
import type { Registrations } from "zmvc/Registrations";
import { GetSessionItems } from "zxol/catalogue/category/CategoryRequests";
import { GetSessionItemsCommand } from "zxol/catalogue/category/GetSessionItemsCommand";

export const catalogue: Registrations = {
  commands: [[GetSessionItems, VantoriGetSessionItemsCommand, GetSessionItemsCommand]],
};
