import { AccountMediatorBase } from "store/account/edit/AccountMediatorBase";
import { CreateProfileOverlayView, EditProfileOverlayView } from "store/account/edit/large/FormOverlayViews";
import { ParentalControlsOverlayView } from "store/account/edit/large/ParentalControlsOverlayView";
import { CreateProfileMobileView, EditProfileMobileView } from "store/account/edit/mobile/FormMobileViews";
import { ParentalControlsMobileView } from "store/account/edit/mobile/ParentalControlsMobileView";
import { ProfilesMobileView } from "store/account/edit/mobile/ProfilesMobileView";
import {
  CreateProfileViewMediator,
  EditProfileMediator,
  ProfilesMediator,
} from "store/account/edit/profile/ProfileMediators";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** The pages about the account's profiles. Their list is a screen on tablets, too. */
export const profilePages: StoreRegistrations = forBuild<StoreRegistrations>({
  phone: {
    screens: [
      [ScreenType.Profiles, ProfilesMobileView, false],
      [ScreenType.NewProfile, CreateProfileMobileView, false],
      [ScreenType.EditProfile, EditProfileMobileView, false],
      [ScreenType.ParentalControls, ParentalControlsMobileView],
    ],
    mediators: [
      [ProfilesMobileView, ProfilesMediator],
      [CreateProfileMobileView, CreateProfileViewMediator],
      [EditProfileMobileView, EditProfileMediator],
      [ParentalControlsMobileView, AccountMediatorBase],
    ],
  },
  tablet: {
    screens: [[ScreenType.Profiles, ProfilesMobileView, false]],
    overlays: [
      [OverlayType.NewProfile, CreateProfileOverlayView, false],
      [OverlayType.EditProfile, EditProfileOverlayView, false],
      [OverlayType.ParentalControls, ParentalControlsOverlayView],
    ],
    mediators: [
      [ProfilesMobileView, ProfilesMediator],
      [CreateProfileOverlayView, CreateProfileViewMediator],
      [EditProfileOverlayView, EditProfileMediator],
      [ParentalControlsOverlayView, AccountMediatorBase],
    ],
  },
});
