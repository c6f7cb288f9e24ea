import { enumeration, type EnumOf } from "zcore/Enum";

/** What a parameter of a hit can hold. */
export type HitValue = string | number | boolean | { readonly name: string };

export interface Product {
  readonly brand?: HitValue | null;
  readonly category?: HitValue | null;
  readonly couponCode?: HitValue | null;
  readonly id?: HitValue | null;
  readonly name?: HitValue | null;
  readonly position?: HitValue | null;
  readonly price?: HitValue | null;
  readonly quantity?: HitValue | null;
  readonly variant?: HitValue | null;
  readonly customDimensions?: ReadonlyMap<number, HitValue>;
  readonly customMetrics?: ReadonlyMap<number, HitValue>;
}

export const ProductActionType = enumeration({
  Add: null,
  Checkout: null,
  Checkout_Option: null,
  Click: null,
  Detail: null,
  Purchase: null,
  Refund: null,
  Remove: null,
});
export type ProductActionType = EnumOf<typeof ProductActionType>;

/** The action that was taken with a hit's products. Fields that don't belong to its type are left out. */
export interface ProductAction {
  readonly type: ProductActionType;
  readonly checkoutStep?: HitValue | null;
  readonly checkoutOption?: HitValue | null;
  /** The list in which the products were tapped. */
  readonly list?: HitValue | null;
  readonly transactionAffiliation?: HitValue | null;
  readonly transactionCouponCode?: HitValue | null;
  readonly transactionId?: HitValue | null;
  readonly transactionRevenue?: HitValue | null;
  readonly transactionShipping?: HitValue | null;
  readonly transactionTax?: HitValue | null;
}

export interface Promotion {
  readonly creative?: HitValue | null;
  readonly id?: HitValue | null;
  readonly name?: HitValue | null;
  readonly position?: HitValue | null;
}

export const PromotionActionType = enumeration({ Click: null, View: null });
export type PromotionActionType = EnumOf<typeof PromotionActionType>;
