import {
  AccountPasswordAlertViewMediator,
  ProfilePinAlertViewMediator,
  SwitchProfileAlertViewMediator,
} from "store/account/common/ProfilePromptMediators";
import { AccountPasswordAlertView } from "store/account/login/large/AccountPasswordAlertView";
import { SwapRegisteredDevicesAlertViewDefault } from "store/account/edit/SwapRegisteredDevicesAlertViewDefault";
import { SwapRegisteredDevicesAlertViewMediator } from "store/account/edit/SwapRegisteredDevicesAlertViewMediator";
import { ForgotPasswordAlertView } from "store/account/login/large/ForgotPasswordAlertView";
import { ForgotPasswordAlertViewMediator } from "store/account/login/large/ForgotPasswordAlertViewMediator";
import { LoginAlertView } from "store/account/login/large/LoginAlertView";
import { LoginAlertViewMediator } from "store/account/login/large/LoginAlertViewMediator";
import { LogoutAlertView } from "store/account/login/large/LogoutAlertView";
import { LogoutAlertViewMediator } from "store/account/login/large/LogoutAlertViewMediator";
import { ProfilePinAlertView } from "store/account/profile/large/ProfilePinAlertView";
import { SwitchProfileAlertView } from "store/account/profile/large/SwitchProfileAlertView";
import * as prompts from "store/account/promptIds";
import type { StoreRegistrations } from "store/context/StoreRegistrations";

/** The prompts of the account. */
export const accountViews: StoreRegistrations = {
  mediators: [
    [LoginAlertView, LoginAlertViewMediator],
    [AccountPasswordAlertView, AccountPasswordAlertViewMediator],
    [ProfilePinAlertView, ProfilePinAlertViewMediator],
    [SwitchProfileAlertView, SwitchProfileAlertViewMediator],
    [ForgotPasswordAlertView, ForgotPasswordAlertViewMediator],
    [LogoutAlertView, LogoutAlertViewMediator],
    [SwapRegisteredDevicesAlertViewDefault, SwapRegisteredDevicesAlertViewMediator],
  ],
  alerts: [
    [prompts.LOGIN, LoginAlertView],
    [prompts.LOGOUT, LogoutAlertView],
    [prompts.SWITCH_PROFILE, SwitchProfileAlertView],
    [prompts.PROFILE_PIN, ProfilePinAlertView],
    [prompts.FORGOT_PASSWORD, ForgotPasswordAlertView],
    [prompts.ACCOUNT_PASSWORD, AccountPasswordAlertView],
    [prompts.SWAP_DEVICE, SwapRegisteredDevicesAlertViewDefault],
  ],
};
