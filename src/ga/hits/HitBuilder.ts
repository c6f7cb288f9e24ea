import type { HitValue, Product, ProductAction, Promotion, PromotionActionType } from "ga/ecommerce/Product";
import { numbersOf, ParameterType, parameterToString } from "ga/ParameterType";

/** A hit as it travels: texts by their keys, in order. */
export type Hit = ReadonlyMap<string, string>;

const P = ParameterType;

/** The types of hits, and which parameters carry what they tell. */
const FIELDS = {
  Event: { category: P.EventCategory, action: P.EventAction, label: P.EventLabel, value: P.EventValue },
  Exception: { description: P.ExceptionDescription, fatal: P.ExceptionFatal },
  Item: {
    category: P.ItemCategory,
    currencyCode: P.CurrencyCode,
    name: P.ItemName,
    price: P.ItemPrice,
    quantity: P.ItemQuantity,
    code: P.ItemCode,
    transactionId: P.TransactionId,
  },
  PageView: { path: P.DocumentPath, host: P.DocumentHost, title: P.DocumentTitle },
  ScreenView: { screenName: P.ScreenName },
  Social: { action: P.SocialAction, network: P.SocialNetwork, target: P.SocialTarget },
  Timing: {
    category: P.TimingCategory,
    label: P.TimingLabel,
    value: P.TimingValue,
    variable: P.TimingVariable,
  },
  Transaction: {
    affiliation: P.TransactionAffiliation,
    currencyCode: P.CurrencyCode,
    revenue: P.TransactionRevenue,
    shipping: P.TransactionShipping,
    tax: P.TransactionTax,
    transactionId: P.TransactionId,
  },
} satisfies Record<string, Record<string, ParameterType>>;

export type HitType = keyof typeof FIELDS;
export type HitFields<T extends HitType> = { [F in keyof (typeof FIELDS)[T]]?: HitValue | null };

/** A product's fields in the order of a hit, each with its parameters for products and for impressions. */
const PRODUCT_FIELDS = [
  ["brand", P.ProductBrand, P.ImpressionBrand],
  ["category", P.ProductCategory, P.ImpressionCategory],
  ["couponCode", P.ProductCouponCode, null],
  ["id", P.ProductId, P.ImpressionId],
  ["name", P.ProductName, P.ImpressionName],
  ["position", P.ProductPosition, P.ImpressionPosition],
  ["price", P.ProductPrice, P.ImpressionPrice],
  ["quantity", P.ProductQuantity, null],
  ["variant", P.ProductVariant, P.ImpressionVariant],
] as const;

/** Collects the fields of a hit. Those without a value are left out. */
export class HitBuilder<T extends HitType = HitType> {
  private readonly values = new Map<string, readonly [ParameterType, HitValue]>();
  private readonly impressions = new Map<string, Product[]>();
  private readonly products: Product[] = [];
  private readonly promotions: Promotion[] = [];
  private productAction: ProductAction | null = null;
  private promotionActionType: PromotionActionType | null = null;

  /** Without a type, the builder holds the fields that go with every hit. */
  constructor(
    private readonly type: T | null = null,
    fields: HitFields<T> = {},
  ) {
    if (type) this.set(P.Hit, type.toLowerCase());
    this.fill(fields);
  }

  fill(fields: HitFields<T>): this {
    const parameters: Partial<Record<string, ParameterType>> = this.type ? FIELDS[this.type] : {};
    for (const [field, value] of Object.entries(fields) as [string, HitValue | null][]) {
      const parameter = parameters[field];
      if (!parameter) continue;
      const isPath = parameter === P.DocumentPath && typeof value === "string";
      this.set(parameter, isPath ? value.replace(/^\/?/, "/") : value);
    }
    return this;
  }

  set(parameter: ParameterType, value: HitValue | null | undefined): this {
    const key = parameterToString(parameter);
    if (value == null) this.values.delete(key);
    else this.values.set(key, [parameter, value]);
    return this;
  }

  get(parameter: ParameterType): HitValue | null {
    return this.values.get(parameterToString(parameter))?.[1] ?? null;
  }

  /** The products of one list are numbered together. */
  addImpression(product: Product, list = ""): this {
    const products = this.impressions.get(list);
    if (products) products.push(product);
    else this.impressions.set(list, [product]);
    return this;
  }

  addProduct(product: Product): this {
    this.products.push(product);
    return this;
  }

  addPromotion(promotion: Promotion): this {
    this.promotions.push(promotion);
    return this;
  }

  setProductAction(action: ProductAction | null): this {
    this.productAction = action;
    return this;
  }

  setPromotionActionType(type: PromotionActionType | null): this {
    this.promotionActionType = type;
    return this;
  }

  build(): Hit {
    const hit = new Map<string, string>();
    const write = (parameter: ParameterType, value: HitValue | null | undefined) => {
      if (value != null) hit.set(parameterToString(parameter), textOf(value));
    };
    for (const [parameter, value] of [...this.values.values()].sort(([a], [b]) => inOrder(a, b)))
      write(parameter, value);
    if (this.productAction) writeAction(write, this.productAction);
    this.products.forEach((product, i) => {
      for (const [field, parameter] of PRODUCT_FIELDS) write(parameter(i + 1), product[field]);
      for (const [k, value] of sorted(product.customDimensions))
        write(P.ProductCustomDimension(i + 1, k), value);
      for (const [k, value] of sorted(product.customMetrics)) write(P.ProductCustomMetric(i + 1, k), value);
    });
    [...this.impressions].forEach(([name, products], list) => {
      write(P.ImpressionListName(list + 1), name || null);
      products.forEach((product, i) => {
        const at = [list + 1, i + 1] as const;
        for (const [field, , parameter] of PRODUCT_FIELDS)
          if (parameter) write(parameter(...at), product[field]);
        for (const [k, value] of sorted(product.customDimensions))
          write(P.ImpressionCustomDimension(...at, k), value);
        for (const [k, value] of sorted(product.customMetrics))
          write(P.ImpressionCustomMetric(...at, k), value);
      });
    });
    write(P.PromotionAction, this.promotionActionType);
    this.promotions.forEach(({ creative, id, name, position }, i) => {
      write(P.PromotionCreative(i + 1), creative);
      write(P.PromotionId(i + 1), id);
      write(P.PromotionName(i + 1), name);
      write(P.PromotionPosition(i + 1), position);
    });
    return hit;
  }
}

function writeAction(
  write: (parameter: ParameterType, value: HitValue | null | undefined) => void,
  action: ProductAction,
): void {
  write(P.ProductAction, action.type);
  switch (action.type.name) {
    case "Checkout":
    case "Checkout_Option":
      write(P.CheckoutStep, action.checkoutStep);
      write(P.CheckoutOption, action.checkoutOption);
      break;
    case "Click":
    case "Detail":
      write(P.ProductActionList, action.list);
      break;
    case "Purchase":
    case "Refund":
      write(P.TransactionAffiliation, action.transactionAffiliation);
      write(P.TransactionCouponCode, action.transactionCouponCode);
      write(P.TransactionId, action.transactionId);
      write(P.TransactionRevenue, action.transactionRevenue);
      write(P.TransactionShipping, action.transactionShipping);
      write(P.TransactionTax, action.transactionTax);
      break;
    case "Add":
    case "Remove":
  }
}

function inOrder(a: ParameterType, b: ParameterType): number {
  if (a.index !== b.index) return a.index - b.index;
  const numbers = numbersOf(b);
  return numbersOf(a).reduce((order, number, i) => order || number - numbers[i]!, 0);
}

const sorted = (values: ReadonlyMap<number, HitValue> = new Map()) => [...values].sort(([a], [b]) => a - b);

function textOf(value: HitValue): string {
  switch (typeof value) {
    case "boolean":
      return value ? "1" : "0";
    case "number":
      return String(Math.round(value * 1e6) / 1e6);
    case "string":
      return value;
    default:
      return value.name.toLowerCase();
  }
}
