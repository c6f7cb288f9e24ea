import { LetterToken } from "store/api/account/LetterToken";
import { AccountModel } from "store/api/account/AccountModel";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { ProfileSession } from "store/api/account/profile/ProfileSession";
import { ActionHandlers, ActionInterceptors } from "store/api/app/action/ActionHandlers";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { TriggerActionCommand } from "store/api/app/action/TriggerActionCommand";
import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { PageTracker } from "store/api/app/analytics/PageTracker";
import { SearchTracker } from "store/api/app/analytics/SearchTracker";
import { History } from "store/api/app/history/History";
import { HistoryBrowser } from "store/api/app/history/HistoryBrowser";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { NavigationModel } from "store/api/app/NavigationModel";
import { NotificationModel } from "store/api/app/notification/NotificationModel";
import { App } from "store/api/App";
import { CategoryLoadQueue } from "store/api/category/CategoryLoadQueue";
import { Filters } from "store/api/category/filter/Filters";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { PageResolving } from "store/api/page/PageRequests";
import { Sitemap } from "store/api/page/Sitemap";
import { StaticPathResolver } from "store/api/page/StaticPathResolver";
import { StaticPathResolverDefault } from "store/api/page/StaticPathResolverDefault";
import { StaticPaths } from "store/api/page/StaticPaths";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { SocialMediaSettings } from "store/api/social/SocialMediaSettings";
import type { Registrations } from "zmvc/Registrations";

/** The store's models, and what runs between its views and the services. */
export const api: Registrations = {
  singletons: [
    ActionHandlers,
    ActionInterceptors,
    AccountModel,
    AuthOutcome,
    LetterToken,
    ProfileSession,
    SocialMediaSettings,
    SupportedCreditCards,
    PageResolving,
    StaticPaths,
    [StaticPathResolver, StaticPathResolverDefault],
    // Only an app with an address of its own can use the browser's history.
    [History, App.baseUrl ? HistoryBrowser : HistoryNative],
    NavigationModel,
    NotificationModel,
    Sitemap,
    CategoryLoadQueue,
    PlaybackModel,
    // The master filters, which every category copies.
    [Filters, Filters, "Master"],
    ImpressionTracker,
    PageTracker,
    SearchTracker,
  ],
  commands: [[TriggerAction, TriggerActionCommand]],
};
