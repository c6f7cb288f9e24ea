import { panelOf } from "store/account/common/large/FormOverlayViewBase";
import { EditAccountForm } from "store/account/edit/EditAccountForm";
import { EditPasswordForm } from "store/account/edit/EditPasswordForm";
import { EditPinForm, ResetPinForm } from "store/account/edit/PinForms";
import { ProfileForm } from "store/account/edit/profile/ProfileForm";
import { LocaleStrings } from "store/api/util/LocaleStrings";

export class CreateProfileOverlayView extends panelOf(() => new ProfileForm(true)) {}
export class EditAccountOverlayView extends panelOf(() => new EditAccountForm()) {}
export class EditPasswordOverlayView extends panelOf(() => new EditPasswordForm()) {}
export class EditPinOverlayView extends panelOf(
  () => new EditPinForm(),
  () => LocaleStrings.get("account-change-pin"),
) {}
export class EditProfileOverlayView extends panelOf(() => new ProfileForm(false)) {}
export class ResetPinOverlayView extends panelOf(
  () => new ResetPinForm(),
  () => LocaleStrings.get("account-reset-pin"),
) {}
