import { EditPasswordMediator } from "store/account/edit/EditPasswordMediator";
import { EditPasswordOverlayView } from "store/account/edit/large/EditPasswordOverlayView";
import { EditPasswordMobileView } from "store/account/edit/mobile/EditPasswordMobileView";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** The account's pages: screens on phones, panels on tablets. */
export const accountPages: StoreRegistrations = forBuild<StoreRegistrations>({
  phone: {
    screens: [[ScreenType.EditPassword, EditPasswordMobileView, false]],
    mediators: [[EditPasswordMobileView, EditPasswordMediator]],
  },
  tablet: {
    overlays: [[OverlayType.EditPassword, EditPasswordOverlayView, false]],
    mediators: [[EditPasswordOverlayView, EditPasswordMediator]],
  },
});
