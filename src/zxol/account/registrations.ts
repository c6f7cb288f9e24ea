import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { GetAccountCredentialsCommand } from "store/api/account/GetAccountCredentialsCommand";
import { GetProfileCredentialsCommand } from "store/api/account/profile/GetProfileCredentialsCommand";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import type { Registrations } from "zmvc/Registrations";
import { AccountModel } from "zxol/account/AccountModel";
import { Authenticator } from "zxol/account/auth/Authenticator";
import { GetUserAccountTokenCommand } from "zxol/account/auth/GetUserAccountTokenCommand";
import { GetUserProfileTokenCommand } from "zxol/account/auth/GetUserProfileTokenCommand";
import { RenewTokenCommand } from "zxol/account/auth/RenewTokenCommand";
import { GetUserAccountToken, GetUserProfileToken, RenewToken } from "zxol/account/auth/TokenRequests";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { AccountState } from "zxol/common/AccountState";

/** Who the user is. */
export const account: Registrations = {
  singletons: [AccountModel, ProfileModel, Authenticator],
  aliases: [[AccountState, AccountModel]],
  commands: [
    [GetAccountCredentials, GetAccountCredentialsCommand],
    [GetProfileCredentials, GetProfileCredentialsCommand],
    [GetUserAccountToken, GetUserAccountTokenCommand],
    [GetUserProfileToken, GetUserProfileTokenCommand],
    [RenewToken, RenewTokenCommand],
  ],
};
