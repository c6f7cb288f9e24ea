import { AccountConfirmationMediator } from "store/account/register/AccountConfirmationMediator";
import { AccountConfirmationOverlayView } from "store/account/register/large/AccountConfirmationOverlayView";
import {
  PasswordResetConfirmationOverlayView,
  RegisterOverlayView,
} from "store/account/register/large/RegisterOverlayViews";
import { RegistrationSuccessOverlayView } from "store/account/register/large/RegistrationSuccessOverlayView";
import { AccountConfirmationScreenView } from "store/account/register/mobile/AccountConfirmationScreenView";
import {
  PasswordResetConfirmationScreenView,
  RegisterScreenView,
} from "store/account/register/mobile/RegisterScreenViews";
import { RegisterMediator } from "store/account/register/RegisterMediator";
import { ResetPasswordMediator } from "store/account/register/ResetPasswordMediator";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** The pages for a user who isn't signed in. */
export const registration: StoreRegistrations = forBuild<StoreRegistrations>({
  phone: {
    screens: [
      [ScreenType.Register, RegisterScreenView, false],
      [ScreenType.AccountConfirmation, AccountConfirmationScreenView, false],
      [ScreenType.PasswordResetConfirmation, PasswordResetConfirmationScreenView, false],
    ],
    mediators: [
      [RegisterScreenView, RegisterMediator],
      [AccountConfirmationScreenView, AccountConfirmationMediator],
      [PasswordResetConfirmationScreenView, ResetPasswordMediator],
    ],
  },
  tablet: {
    overlays: [
      [OverlayType.Register, RegisterOverlayView, false],
      [OverlayType.RegistrationPending, RegistrationSuccessOverlayView],
      [OverlayType.AccountConfirmation, AccountConfirmationOverlayView, false],
      [OverlayType.PasswordResetConfirmation, PasswordResetConfirmationOverlayView, false],
    ],
    mediators: [
      [RegisterOverlayView, RegisterMediator],
      [AccountConfirmationOverlayView, AccountConfirmationMediator],
      [PasswordResetConfirmationOverlayView, ResetPasswordMediator],
    ],
  },
});
