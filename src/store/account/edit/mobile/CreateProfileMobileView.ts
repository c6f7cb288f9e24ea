import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { ProfileForm } from "store/account/edit/profile/ProfileForm";
import type { TProfileFormData } from "store/account/edit/TProfileFormData";

export class CreateProfileMobileView extends FormMobileViewBase<TProfileFormData> {
  constructor() {
    super(new ProfileForm(true));
  }
}
