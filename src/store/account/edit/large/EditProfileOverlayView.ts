import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import { ProfileForm } from "store/account/edit/profile/ProfileForm";
import type { TProfileFormData } from "store/account/edit/TProfileFormData";

export class EditProfileOverlayView extends FormOverlayViewBase<TProfileFormData> {
  constructor() {
    super(new ProfileForm(false));
  }
}
