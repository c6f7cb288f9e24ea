import { ScreenLayerView } from "app/screen/ScreenLayerView";
import { ScreenLayerViewMediator } from "app/screen/ScreenLayerViewMediator";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { AlertLayerViewMediator } from "store/app/layer/alert/AlertLayerViewMediator";
import { ShowBackground, ShowLogo, ShowWallpaper } from "store/app/ApplicationSignals";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { StartupScreenView } from "store/startup/StartupScreenView";
import { StartupScreenViewMediator } from "store/startup/StartupScreenViewMediator";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { EmptyScreenView } from "store/view/screen/empty/EmptyScreenView";
import { ScreenType } from "store/view/screen/ScreenType";

/** What stands around the pages, and the screens that are no pages. */
export const shell: StoreRegistrations = {
  singletons: [OverlayModel, ShowLogo, ShowBackground, ShowWallpaper],
  mediators: [
    [ScreenLayerView, ScreenLayerViewMediator],
    [AlertLayerView, AlertLayerViewMediator],
    [StartupScreenView, StartupScreenViewMediator],
  ],
  screens: [
    [ScreenType.Startup, StartupScreenView],
    [ScreenType.Empty, EmptyScreenView],
  ],
};
