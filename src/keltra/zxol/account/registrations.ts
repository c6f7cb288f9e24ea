import { LocalyticsTrackUser } from "keltra/account/localytics/LocalyticsTrackUser";
import { LocalyticsTrackUserCommand } from "keltra/account/localytics/LocalyticsTrackUserCommand";
import { AnonymousAccount } from "keltra/zxol/account/AnonymousAccount";
import { AccountLoginCommand } from "keltra/zxol/account/auth/AccountLoginCommand";
import { GetUserAccountTokenCommand } from "keltra/zxol/account/auth/GetUserAccountTokenCommand";
import { GetProfileCredentialsCommand } from "keltra/zxol/account/profile/GetProfileCredentialsCommand";
import { Login } from "store/api/account/AccountRequests";
import { GetProfileCredentialsCommand as StoreGetProfileCredentialsCommand } from "store/api/account/profile/GetProfileCredentialsCommand";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import type { Registrations } from "zmvc/Registrations";
import { AccountLoginCommand as StoreAccountLoginCommand } from "zxol/account/auth/AccountLoginCommand";
import { GetUserAccountTokenCommand as StoreGetUserAccountTokenCommand } from "zxol/account/auth/GetUserAccountTokenCommand";
import { GetUserAccountToken } from "zxol/account/auth/TokenRequests";

/** The firm's own commands for accounts, most of them in place of the service client's. */
export const account: Registrations = {
  singletons: [AnonymousAccount],
  commands: [
    [Login, AccountLoginCommand, StoreAccountLoginCommand],
    [GetUserAccountToken, GetUserAccountTokenCommand, StoreGetUserAccountTokenCommand],
    [GetProfileCredentials, GetProfileCredentialsCommand, StoreGetProfileCredentialsCommand],
    [LocalyticsTrackUser, LocalyticsTrackUserCommand],
  ],
};
