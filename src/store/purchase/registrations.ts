import { CommerceActionHandler } from "store/app/action/handler/CommerceActionHandler";
import { Charges } from "store/commerce/Charges";
import { CommerceType } from "store/commerce/Commerce";
import { CommerceLayerView } from "store/commerce/layer/CommerceLayerView";
import { CommerceLayerViewMediator } from "store/commerce/layer/CommerceLayerViewMediator";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { PurchaseOffersCommerceView } from "store/purchase/commerce/PurchaseOffersCommerceView";
import { PurchaseOffersScreenView } from "store/purchase/screen/PurchaseOffersScreenView";
import { PurchaseOffersScreenViewMediator } from "store/purchase/screen/PurchaseOffersScreenViewMediator";
import { PaymentOptionsView } from "store/purchase/view/PaymentOptionsView";
import { PaymentOptionsViewMediator } from "store/purchase/view/PaymentOptionsViewMediator";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** Where items are sold: on a screen of their own on phones, in a panel above the item's page on tablets. */
export const purchase: StoreRegistrations = {
  handlers: [CommerceActionHandler],
  singletons: [Charges],
  ...forBuild<StoreRegistrations>({
    phone: {
      mediators: [
        [PurchaseOffersScreenView, PurchaseOffersScreenViewMediator],
        [PaymentOptionsView, PaymentOptionsViewMediator],
      ],
      screens: [[ScreenType.Purchase, PurchaseOffersScreenView, false]],
    },
    tablet: {
      mediators: [
        [CommerceLayerView, CommerceLayerViewMediator],
        [PaymentOptionsView, PaymentOptionsViewMediator],
      ],
      commerce: [[CommerceType.Purchase, PurchaseOffersCommerceView, false]],
    },
  }),
};
