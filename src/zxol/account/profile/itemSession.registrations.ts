import { ItemSessionModel as StoreItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import type { Registrations } from "zmvc/Registrations";
import { ClearProfileSessionCommand } from "zxol/account/profile/ClearProfileSessionCommand";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { ItemCache } from "zxol/catalogue/ItemCache";

/** What a profile has done with items, and what it may watch. */
export const itemSession: Registrations = {
  singletons: [RightsModel, ItemSessionModel, ItemCache],
  aliases: [[StoreItemSessionModel, ItemSessionModel]],
  commands: [[ProfileSessionCleared, ClearProfileSessionCommand]],
};
