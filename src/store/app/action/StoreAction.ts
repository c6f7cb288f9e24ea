import type { Alert } from "app/alert/Alert";
import type { DataScreen } from "app/screen/DataScreen";
import type { Commerce } from "store/commerce/Commerce";
import type { Overlay } from "store/view/overlay/Overlay";
import { enumeration, type EnumOf } from "zcore/Enum";

/** Actions for alerts, screens, overlays, and the rest of the app around its pages. */
export const StoreAction = enumeration({
  ShowAlert: (alert: Alert) => ({ alert }),
  ShowScreen: (screen: DataScreen) => ({ screen }),
  ShowOverlay: (overlay: Overlay) => ({ overlay }),
  /** Only on tablets. */
  ShowCommerce: (commerce: Commerce) => ({ commerce }),
  ShowMenu: null,
  HideMenu: null,
  ShowBroadcast: null,
  EnableAutoSearch: null,
  DisableAutoSearch: null,
  ShowWatchlist: null,
  ShowRefundPolicy: null,
  ShowDevicesInfo: null,
  OpenTermsAndConditions: null,
});
export type StoreAction = EnumOf<typeof StoreAction>;
