import { AccountFormViewMediator } from "store/account/edit/AccountFormViewMediator";
import { DevicesMediator } from "store/account/edit/device/DevicesMediator";
import { AccountViewMediator } from "store/account/edit/AccountViewMediator";
import { EditAccountMediator } from "store/account/edit/EditAccountMediator";
import { EditPasswordMediator } from "store/account/edit/EditPasswordMediator";
import { AccountFormOverlayView } from "store/account/edit/large/AccountFormOverlayView";
import { AccountOverlayView } from "store/account/edit/large/AccountOverlayView";
import {
  EditAccountOverlayView,
  EditPasswordOverlayView,
  EditPinOverlayView,
  ResetPinOverlayView,
} from "store/account/edit/large/FormOverlayViews";
import { SettingsOverlayView } from "store/account/edit/large/SettingsOverlayView";
import { AccountFormMobileView } from "store/account/edit/mobile/AccountFormMobileView";
import { AccountMobileView } from "store/account/edit/mobile/AccountMobileView";
import {
  EditAccountMobileView,
  EditPasswordMobileView,
  EditPinMobileView,
  ResetPinMobileView,
  WelcomeMobileView,
} from "store/account/edit/mobile/FormMobileViews";
import { SettingsMobileView } from "store/account/edit/mobile/SettingsMobileView";
import {
  EditPinViewMediator,
  ResetPinViewMediator,
  WelcomeMobileViewMediator,
} from "store/account/edit/PinMediators";
import { SettingsMediator } from "store/account/edit/SettingsMediator";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { forBuild } from "ztask/target/Param";

/** The account's pages: screens on phones, panels on tablets. */
export const accountPages: StoreRegistrations = forBuild<StoreRegistrations>({
  phone: {
    screens: [
      [ScreenType.Account, AccountFormMobileView, false],
      [ScreenType.EditAccount, EditAccountMobileView, false],
      [ScreenType.EditPassword, EditPasswordMobileView, false],
      [ScreenType.EditPin, EditPinMobileView, false],
      [ScreenType.ResetPin, ResetPinMobileView, false],
      [ScreenType.Settings, SettingsMobileView, false],
    ],
    mediators: [
      [AccountFormMobileView, AccountFormViewMediator],
      [AccountMobileView, AccountViewMediator],
      [EditAccountMobileView, EditAccountMediator],
      [EditPasswordMobileView, EditPasswordMediator],
      [EditPinMobileView, EditPinViewMediator],
      [ResetPinMobileView, ResetPinViewMediator],
      [SettingsMobileView, SettingsMediator],
    ],
  },
  tablet: {
    overlays: [
      [OverlayType.Account, AccountFormOverlayView],
      [OverlayType.EditAccount, EditAccountOverlayView, false],
      [OverlayType.EditPassword, EditPasswordOverlayView, false],
      [OverlayType.EditPin, EditPinOverlayView, false],
      [OverlayType.ResetPin, ResetPinOverlayView, false],
      [OverlayType.Settings, SettingsOverlayView, false],
    ],
    mediators: [
      [AccountFormOverlayView, AccountFormViewMediator],
      [AccountOverlayView, AccountViewMediator],
      [EditAccountOverlayView, EditAccountMediator],
      [EditPasswordOverlayView, EditPasswordMediator],
      [EditPinOverlayView, EditPinViewMediator],
      [ResetPinOverlayView, ResetPinViewMediator],
      [SettingsOverlayView, DevicesMediator],
    ],
  },
});

/** The page that greets a profile without a PIN: a screen on tablets, too. */
export const welcomePage: StoreRegistrations = {
  screens: [[VantoriScreenType.WelcomePage, WelcomeMobileView, false]],
  mediators: [[WelcomeMobileView, WelcomeMobileViewMediator]],
};
