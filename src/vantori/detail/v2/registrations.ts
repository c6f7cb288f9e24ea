import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { OverlayType } from "store/view/overlay/OverlayType";
import { ScreenType } from "store/view/screen/ScreenType";
import { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import { ItemDetailViewMediator } from "vantori/detail/v2/common/ItemDetailViewMediator";
import { ItemDetailOverlayViewTablet } from "vantori/detail/v2/overlay/ItemDetailOverlayViewTablet";
import { ItemDetailScreenViewMobile } from "vantori/detail/v2/screen/ItemDetailScreenViewMobile";
import { forBuild } from "ztask/target/Param";

/** The pages of items. Each showing has a record of its own, so that the way back finds it as it was left. */
export const detail: StoreRegistrations = {
  mediators: [[ItemDetailView, ItemDetailViewMediator]],
  ...forBuild<StoreRegistrations>({
    phone: {
      screens: [
        [ScreenType.ItemDetail, ItemDetailScreenViewMobile, false],
        [ScreenType.CastAndCrew, ItemDetailScreenViewMobile, false],
      ],
    },
    tablet: { overlays: [[OverlayType.ItemDetail, ItemDetailOverlayViewTablet, false]] },
  }),
};
