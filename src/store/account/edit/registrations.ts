import { AccountFormViewMediator } from "store/account/edit/AccountFormViewMediator";
import { EditAccountMediator } from "store/account/edit/EditAccountMediator";
import { EditPasswordMediator } from "store/account/edit/EditPasswordMediator";
import { AccountFormOverlayView } from "store/account/edit/large/AccountFormOverlayView";
import { EditAccountOverlayView } from "store/account/edit/large/EditAccountOverlayView";
import { EditPasswordOverlayView } from "store/account/edit/large/EditPasswordOverlayView";
import { AccountFormMobileView } from "store/account/edit/mobile/AccountFormMobileView";
import { EditAccountMobileView } from "store/account/edit/mobile/EditAccountMobileView";
import { EditPasswordMobileView } from "store/account/edit/mobile/EditPasswordMobileView";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** The account's pages: screens on phones, panels on tablets. */
export const accountPages: StoreRegistrations = forBuild<StoreRegistrations>({
  phone: {
    screens: [
      [ScreenType.Account, AccountFormMobileView, false],
      [ScreenType.EditAccount, EditAccountMobileView, false],
      [ScreenType.EditPassword, EditPasswordMobileView, false],
    ],
    mediators: [
      [AccountFormMobileView, AccountFormViewMediator],
      [EditAccountMobileView, EditAccountMediator],
      [EditPasswordMobileView, EditPasswordMediator],
    ],
  },
  tablet: {
    overlays: [
      [OverlayType.Account, AccountFormOverlayView, false],
      [OverlayType.EditAccount, EditAccountOverlayView, false],
      [OverlayType.EditPassword, EditPasswordOverlayView, false],
    ],
    mediators: [
      [AccountFormOverlayView, AccountFormViewMediator],
      [EditAccountOverlayView, EditAccountMediator],
      [EditPasswordOverlayView, EditPasswordMediator],
    ],
  },
});
