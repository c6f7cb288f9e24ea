import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { LoadDeviceInfo } from "store/api/device/DeviceRequests";
import { ShowBackground, ShowLogo, ShowWallpaper } from "store/app/ApplicationSignals";
import { AskUser } from "store/app/AskUser";
import { ClearApplicationStateCommand } from "store/app/ClearApplicationStateCommand";
import { LoadDeviceInfoCommand } from "store/app/device/LoadDeviceInfoCommand";
import { BrowsePanel } from "store/app/drawer/small/BrowsePanel";
import { BrowsePanelMediator } from "store/app/drawer/small/BrowsePanelMediator";
import { DrawerLayerView } from "store/app/drawer/small/DrawerLayerView";
import { DrawerLayerViewMediator } from "store/app/drawer/small/DrawerLayerViewMediator";
import { FooterHandset } from "store/app/footer/FooterHandset";
import { FooterViewMediator } from "store/app/footer/FooterViewMediator";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { AlertLayerViewMediator } from "store/app/layer/alert/AlertLayerViewMediator";
import { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { OverlayLayerViewMediator } from "store/app/layer/overlay/OverlayLayerViewMediator";
import { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { ScreenLayerViewMediator } from "store/app/layer/screen/ScreenLayerViewMediator";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { StartupScreenView } from "store/startup/StartupScreenView";
import { StartupScreenViewMediator } from "store/startup/StartupScreenViewMediator";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { EmptyScreenView } from "store/view/screen/empty/EmptyScreenView";
import { ErrorScreenView } from "store/view/screen/error/ErrorScreenView";
import { ScreenType } from "store/view/screen/ScreenType";

/** The layers around the pages, and the screens that aren't pages. */
export const shell: StoreRegistrations = {
  singletons: [AskUser, OverlayModel, ShowLogo, ShowBackground, ShowWallpaper],
  commands: [
    [LoadDeviceInfo, LoadDeviceInfoCommand],
    [ProfileSessionCleared, ClearApplicationStateCommand],
  ],
  mediators: [
    [ScreenLayerView, ScreenLayerViewMediator],
    [OverlayLayerView, OverlayLayerViewMediator],
    [DrawerLayerView, DrawerLayerViewMediator],
    [BrowsePanel, BrowsePanelMediator],
    [AlertLayerView, AlertLayerViewMediator],
    [FooterHandset, FooterViewMediator],
    [StartupScreenView, StartupScreenViewMediator],
  ],
  screens: [
    [ScreenType.Startup, StartupScreenView],
    [ScreenType.Error, ErrorScreenView],
    [ScreenType.Empty, EmptyScreenView],
  ],
};
