/*
 * Translates a hit from the collector's short keys into commands for the page's library. `track`
 * makes a sender for one hit, reads the hit entry by entry and then sends what was gathered.
 * Values that the library keeps go out during the reading, while products, lists, actions and the
 * hit's own fields wait in the sender. The commerce commands have to come before the final `send`,
 * because the library attaches them to the hit that follows.
 */
import type { Hit } from "ga/hits/HitBuilder";
import { numbersOf, type ParameterType, stringToParameter } from "ga/ParameterType";

type Name = ParameterType["name"];
type Fields = Record<string, unknown>;

/** The fields that the library keeps for all later hits. */
const KEPT: Partial<Record<Name, string>> = {
  UserId: "userId",
  AnonymizeIp: "anonymizeIp",
  CustomDimension: "dimension",
  CustomMetric: "metric",
  NonInteractionHit: "nonInteraction",
  AppName: "appName",
  AppId: "appId",
  AppVersion: "appVersion",
  AppInstallerId: "appInstallerId",
  DocumentLocation: "location",
  DocumentHost: "hostname",
  DocumentPath: "page",
  DocumentTitle: "title",
  ScreenName: "screenName",
  LinkId: "linkid",
  ExperimentId: "expId",
  ExperimentVariant: "expVar",
  ScreenResolution: "screenResolution",
  ViewportSize: "viewportSize",
  DocumentEncoding: "encoding",
  ScreenColors: "screenColors",
  UserLanguage: "language",
  JavaEnabled: "javaEnabled",
  FlashVersion: "flashVersion",
  DocumentReferrer: "referrer",
  CampaignName: "campaignName",
  CampaignSource: "campaignSource",
  CampaignMedium: "campaignMedium",
  CampaignKeyword: "campaignKeyword",
  CampaignContent: "campaignContent",
  CampaignId: "campaignId",
};

/** The fields that are sent with one hit alone. */
const SENT: Partial<Record<Name, string>> = {
  ItemName: "name",
  ItemPrice: "price",
  ItemQuantity: "quantity",
  ItemCode: "sku",
  ItemCategory: "category",
  EventCategory: "eventCategory",
  EventAction: "eventAction",
  EventLabel: "eventLabel",
  EventValue: "eventValue",
  ExceptionDescription: "exDescription",
  ExceptionFatal: "exFatal",
  SessionControl: "sessionControl",
  SocialNetwork: "socialNetwork",
  SocialAction: "socialAction",
  SocialTarget: "socialTarget",
  TimingCategory: "timingCategory",
  TimingVariable: "timingVar",
  TimingValue: "timingValue",
  TimingLabel: "timingLabel",
};

/** The fields that tell what was done with the products. */
const ACTION: Partial<Record<Name, string>> = {
  ProductActionList: "list",
  CheckoutStep: "step",
  CheckoutOption: "option",
};

/** The fields of a sale: with enhanced commerce a part of the action, else of the hit. */
const SALE: Partial<Record<Name, string>> = {
  TransactionId: "id",
  TransactionAffiliation: "affiliation",
  TransactionRevenue: "revenue",
  TransactionShipping: "shipping",
  TransactionTax: "tax",
  TransactionCouponCode: "coupon",
};

/** The fields of products, impressions and promotions, by the rest of a parameter's name: "Id" for `ProductId`. */
const GOODS: Partial<Record<string, string>> = {
  Id: "id",
  Name: "name",
  Brand: "brand",
  Category: "category",
  Variant: "variant",
  Price: "price",
  Quantity: "quantity",
  CouponCode: "coupon",
  Position: "position",
  Creative: "creative",
  CustomDimension: "dimension",
  CustomMetric: "metric",
};

const FLAG = /^(AnonymizeIp|NonInteractionHit|JavaEnabled|ExceptionFatal)$/;
/**
 * `\w+Quantity` covers items and products alike. A promotion's position is left out on purpose of
 * the pattern's last group, so it stays text.
 */
const INTEGER = /^(CheckoutStep|EventValue|TimingValue|\w+Quantity|(Product|Impression)Position)$/;

/** Hands a hit to the page's library as commands: first the values to keep, then the products, then the hit. */
export class PageScriptTracker {
  /**
   * Goes out with the product action; when the hit has none, these fields are not sent.
   */
  private readonly action: Fields = {};
  private readonly hit: Fields = {};
  private readonly products: Fields[] = [];
  private readonly promotions: Fields[] = [];
  /**
   * Placed by the list's number, and the products in it by theirs. A hit that starts at 1 leaves
   * place 0 empty.
   */
  private readonly lists: { name?: string; readonly products: Fields[] }[] = [];
  private hitType: string | null = null;
  private productAction: string | null = null;
  private promotionAction: string | null = null;

  private constructor(
    private readonly trackerName: string | null,
    private readonly enhanced: boolean,
  ) {}

  /**
   * A new sender for each hit keeps products and fields of one hit out of the next. What was told
   * by `set` does outlast it, in the library.
   */
  static track(hit: Hit, trackerName: string | null = null, enhancedEcommerce = true): void {
    const sender = new PageScriptTracker(trackerName, enhancedEcommerce);
    for (const [key, text] of hit) {
      const parameter = stringToParameter(key);
      if (parameter) sender.read(parameter, text);
    }
    if (enhancedEcommerce) sender.sendEcommerce();
    sender.sendHit();
  }

  /**
   * Sorts one entry by its parameter. Numbers are joined to the kept field's name, so `cd4=kids`
   * becomes `set`, "dimension4", "kids". Names that no branch knows end in `readGoods`, which
   * drops them unless they belong to goods.
   */
  private read(parameter: ParameterType, text: string): void {
    const { name } = parameter;
    const value = valueOf(name, text);
    const numbers = numbersOf(parameter);
    if (name === "Hit") this.hitType = text;
    else if (name === "ProductAction") this.productAction = text;
    else if (name === "PromotionAction") this.promotionAction = text;
    else if (name === "ImpressionListName") this.list(numbers[0]!).name = text;
    else if (name === "CurrencyCode" && this.enhanced) this.command("set", "&cu", text);
    else if (name === "CurrencyCode") this.hit.currency = text;
    else if (KEPT[name]) this.command("set", KEPT[name] + numbers.join(""), value);
    else if (SENT[name]) this.hit[SENT[name]] = value;
    else if (ACTION[name]) this.action[ACTION[name]] = value;
    else if (SALE[name]) (this.enhanced ? this.action : this.hit)[SALE[name]] = value;
    else this.readGoods(name, numbers, value);
  }

  private readGoods(parameter: Name, numbers: number[], value: unknown): void {
    // Splits `ImpressionCustomDimension` into "Impression" and "CustomDimension". For other names
    // the empty array leaves `kind` undefined, and the entry is passed over.
    const [, kind, name = ""] = /^(Product|Impression|Promotion)(\w+)$/.exec(parameter) ?? [];
    const field = GOODS[name];
    if (!kind || !field) return;
    // An impression's first number is its list's, and `shift` takes it off, so that what remains
    // has the same form for all three kinds: the place, then perhaps an index.
    const among =
      kind === "Product"
        ? this.products
        : kind === "Promotion"
          ? this.promotions
          : this.list(numbers.shift()!).products;
    // `il3pi7cd2` has the numbers 3, 7 and 2: list 3 is taken already, so the place is 7 and the
    // index 2, which sets `dimension2`. Without an index the field keeps its plain name.
    const [place, index = ""] = numbers;
    (among[place!] ??= {})[field + String(index)] = value;
  }

  /**
   * Makes the list on first use, as its name and its products may come in either order.
   */
  private list(number: number) {
    return (this.lists[number] ??= { products: [] });
  }

  // The lists may have holes, which `forEach` passes over.

  private sendEcommerce(): void {
    // The list's name may be read after its products, so it is added here, once the hit is
    // complete. The copy leaves the gathered product as it was.
    this.lists.forEach(({ name, products }) =>
      products.forEach((product) => this.command("ec:addImpression", { ...product, list: name })),
    );
    this.products.forEach((product) => this.command("ec:addProduct", product));
    this.promotions.forEach((promotion) => this.command("ec:addPromo", promotion));
    // Follows the products, since the library applies an action to the products added before it.
    if (this.productAction) this.command("ec:setAction", this.productAction, ...unlessEmpty(this.action));
    if (this.promotionAction) this.command("ec:setAction", this.promotionAction);
  }

  private sendHit(): void {
    const { hitType, hit, enhanced } = this;
    // A hit without a type can still have set kept values or sent commerce commands; there is just
    // nothing to send at the end.
    if (!hitType) return;
    // These two only collect the sale in the library. It leaves with `ecommerce:send`, which the
    // caller has to give after the last item, as `Tracker.trackAll` does.
    if (!enhanced && hitType === "transaction") this.command("ecommerce:addTransaction", hit);
    else if (!enhanced && hitType === "item") this.command("ecommerce:addItem", hit);
    else this.command("send", hitType, ...unlessEmpty(hit));
  }

  private command(name: string, ...values: unknown[]): void {
    // With the tracker "t0", `send` becomes "t0.send"; without a name the command goes to the
    // library's default tracker.
    window.ga?.(this.trackerName ? `${this.trackerName}.${name}` : name, ...values);
  }
}

function valueOf(name: Name, text: string): unknown {
  if (FLAG.test(name)) return text === "1" || text === "true";
  if (!INTEGER.test(name)) return text;
  const number = parseInt(text, 10);
  // NaN fails the comparison too, so "abc" and "-3" both give undefined, while "0" stays 0.
  return number >= 0 ? number : undefined;
}

/**
 * Made to be spread into a command: an empty object adds no argument, so the command is `send`,
 * "event" and nothing more.
 */
const unlessEmpty = (fields: Fields) => (Object.keys(fields).length > 0 ? [fields] : []);
