import { RefreshEntitlements } from "store/api/account/AccountRequests";
import { ItemSessionModel as StoreItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { BookmarkItem, RateItem, SaveResumePosition } from "store/api/account/profile/ItemSessionRequests";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import type { Registrations } from "zmvc/Registrations";
import { BookmarkItemCommand } from "zxol/account/profile/BookmarkItemCommand";
import { ClearProfileSessionCommand } from "zxol/account/profile/ClearProfileSessionCommand";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { RateItemCommand } from "zxol/account/profile/RateItemCommand";
import {
  RefreshResumePoints,
  RefreshResumePointsCommand,
} from "zxol/account/profile/RefreshResumePointsCommand";
import { SaveResumePositionCommand } from "zxol/account/profile/SaveResumePositionCommand";
import { UnsavedPlaces } from "zxol/account/profile/UnsavedPlaces";
import { LoadEntitlementsCommand } from "zxol/account/rights/LoadEntitlementsCommand";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { ItemMerger } from "zxol/catalogue/ItemMerger";

/** The commands by which a profile marks items, and the models of its marks and rights. */
export const itemSession: Registrations = {
  singletons: [RightsModel, ItemSessionModel, UnsavedPlaces, ItemCache, ItemMerger],
  aliases: [[StoreItemSessionModel, ItemSessionModel]],
  commands: [
    [BookmarkItem, BookmarkItemCommand],
    [RateItem, RateItemCommand],
    [SaveResumePosition, SaveResumePositionCommand],
    [RefreshResumePoints, RefreshResumePointsCommand],
    [RefreshEntitlements, LoadEntitlementsCommand],
    [ProfileSessionCleared, ClearProfileSessionCommand],
  ],
};
