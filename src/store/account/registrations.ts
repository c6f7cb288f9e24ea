import {
  AccountPasswordAlertViewMediator,
  ProfilePinAlertViewMediator,
} from "store/account/common/ProfilePromptMediators";
import { AccountPasswordAlertView } from "store/account/login/large/AccountPasswordAlertView";
import { LoginAlertView } from "store/account/login/large/LoginAlertView";
import { LoginAlertViewMediator } from "store/account/login/large/LoginAlertViewMediator";
import { ProfilePinAlertView } from "store/account/profile/large/ProfilePinAlertView";
import type { StoreRegistrations } from "store/context/StoreRegistrations";

/** The prompts of the account. */
export const accountViews: StoreRegistrations = {
  mediators: [
    [LoginAlertView, LoginAlertViewMediator],
    [AccountPasswordAlertView, AccountPasswordAlertViewMediator],
    [ProfilePinAlertView, ProfilePinAlertViewMediator],
  ],
  alerts: [
    [9001, LoginAlertView],
    [9004, ProfilePinAlertView],
    [9008, AccountPasswordAlertView],
  ],
};
