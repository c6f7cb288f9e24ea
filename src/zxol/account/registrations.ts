import {
  ChangePassword,
  ConfirmAccount,
  ConfirmPassword,
  EditAccount,
  ForgotPassword,
  GetAccountCredentials,
  Login,
  Logout,
  Register,
  RegisterViaSSO,
  ResetPassword,
} from "store/api/account/AccountRequests";
import { GetAccountCredentialsCommand } from "store/api/account/GetAccountCredentialsCommand";
import { GetProfileCredentialsCommand } from "store/api/account/profile/GetProfileCredentialsCommand";
import {
  ChangePin,
  CreateProfile,
  DeleteProfile,
  EditProfile,
  GetProfileCredentials,
  ResetPin,
  SwitchProfile,
} from "store/api/account/profile/ProfileRequests";
import type { Registrations } from "zmvc/Registrations";
import { AccountModel } from "zxol/account/AccountModel";
import {
  EditAccountDetails,
  GetAddress,
  GetDefaultPaymentInstrument,
  GetUserAccount,
} from "zxol/account/AccountRequests";
import { AccountLoginCommand } from "zxol/account/auth/AccountLoginCommand";
import { Authenticator } from "zxol/account/auth/Authenticator";
import { ConfirmPasswordCommand } from "zxol/account/auth/ConfirmPasswordCommand";
import { GetIdentityTokenCommand } from "zxol/account/auth/GetIdentityTokenCommand";
import { GetUserAccountTokenCommand } from "zxol/account/auth/GetUserAccountTokenCommand";
import { GetUserProfileTokenCommand } from "zxol/account/auth/GetUserProfileTokenCommand";
import { LogoutCommand } from "zxol/account/auth/LogoutCommand";
import { RenewTokenCommand } from "zxol/account/auth/RenewTokenCommand";
import { GetUserAccountToken, GetUserProfileToken, RenewToken } from "zxol/account/auth/TokenRequests";
import { SignInAhead } from "zxol/account/auth/SignInAhead";
import { ChangePasswordCommand } from "zxol/account/ChangePasswordCommand";
import { ConfirmUserAccountCommand } from "zxol/account/ConfirmUserAccountCommand";
import { CreateUserAccountCommand } from "zxol/account/CreateUserAccountCommand";
import { EditAccountDetailsCommand } from "zxol/account/EditAccountDetailsCommand";
import { EditUserAccountCommand } from "zxol/account/EditUserAccountCommand";
import { ForgotPasswordCommand } from "zxol/account/ForgotPasswordCommand";
import { GetAddressCommand } from "zxol/account/GetAddressCommand";
import { GetDefaultPaymentInstrumentCommand } from "zxol/account/GetDefaultPaymentInstrumentCommand";
import { GetUserAccountCommand } from "zxol/account/GetUserAccountCommand";
import { ChangePinCommand } from "zxol/account/profile/ChangePinCommand";
import { CreateUserProfileCommand } from "zxol/account/profile/CreateUserProfileCommand";
import { DeleteUserProfileCommand } from "zxol/account/profile/DeleteUserProfileCommand";
import { EditAccountProfileCommand } from "zxol/account/profile/EditAccountProfileCommand";
import { EditProfileCommand } from "zxol/account/profile/EditProfileCommand";
import { ForceProfilePinEntryCommand } from "zxol/account/profile/ForceProfilePinEntryCommand";
import { GetUserProfileCommand } from "zxol/account/profile/GetUserProfileCommand";
import { LoadProfileRecordsCommand } from "zxol/account/profile/LoadProfileRecordsCommand";
import { ProfileLoginCommand } from "zxol/account/profile/ProfileLoginCommand";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import {
  EditAccountProfile,
  ForceProfilePinEntry,
  GetUserProfile,
  LoadProfileRecords,
  ProfileLogin,
} from "zxol/account/profile/ProfileRequests";
import { ResetPinCommand } from "zxol/account/profile/ResetPinCommand";
import { SwitchProfileCommand } from "zxol/account/profile/SwitchProfileCommand";
import { ResetPasswordCommand } from "zxol/account/ResetPasswordCommand";
import { UserState } from "zxol/account/UserState";
import { AccountState } from "zxol/common/AccountState";

/** The commands for signing in, the account and its profiles. */
export const account: Registrations = {
  singletons: [AccountModel, ProfileModel, Authenticator, SignInAhead, UserState],
  aliases: [[AccountState, AccountModel]],
  commands: [
    [GetAccountCredentials, GetAccountCredentialsCommand],
    [GetProfileCredentials, GetProfileCredentialsCommand],
    [GetUserAccountToken, GetUserAccountTokenCommand],
    [GetUserProfileToken, GetUserProfileTokenCommand],
    [RenewToken, RenewTokenCommand],

    [Login, AccountLoginCommand],
    [Logout, LogoutCommand],
    [GetUserAccount, GetUserAccountCommand],
    [GetAddress, GetAddressCommand],
    [GetDefaultPaymentInstrument, GetDefaultPaymentInstrumentCommand],
    [EditAccount, EditUserAccountCommand],
    [EditAccountDetails, EditAccountDetailsCommand],
    [ConfirmPassword, ConfirmPasswordCommand],
    [ChangePassword, ChangePasswordCommand],
    [ForgotPassword, ForgotPasswordCommand],
    [ResetPassword, ResetPasswordCommand],
    [Register, CreateUserAccountCommand],
    [RegisterViaSSO, GetIdentityTokenCommand],
    [ConfirmAccount, ConfirmUserAccountCommand],

    [ProfileLogin, ProfileLoginCommand],
    [GetUserProfile, GetUserProfileCommand],
    [LoadProfileRecords, LoadProfileRecordsCommand],
    [SwitchProfile, SwitchProfileCommand],
    [ForceProfilePinEntry, ForceProfilePinEntryCommand],
    [ChangePin, ChangePinCommand],
    [ResetPin, ResetPinCommand],
    [CreateProfile, CreateUserProfileCommand],
    [EditProfile, EditProfileCommand],
    [EditAccountProfile, EditAccountProfileCommand],
    [DeleteProfile, DeleteUserProfileCommand],
  ],
};
