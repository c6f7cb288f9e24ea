/*
 * Turns the keys of the analytics' collector into an enumeration and back. `KEYS` is the one
 * source: the types, the members and the reverse lookup are all derived from it, so a new
 * parameter needs just a line there. A key with "#" becomes a function that takes its numbers,
 * other keys become plain members. Both directions rely on the numbers keeping their order from
 * left to right.
 */
import { enumeration, type Enumeration, type EnumOf, inWords } from "zcore/Enum";
import { URI } from "zcore/net/URI";

/** What a hit can tell, by the keys that the collector knows. Each "#" is a number that the member takes. */
const KEYS = {
  ProtocolVersion: "v",
  TrackingId: "tid",
  ClientId: "cid",
  UserId: "uid",
  AnonymizeIp: "aip",
  QueueTime: "qt",
  CacheBuster: "z",
  CustomDimension: "cd#",
  CustomMetric: "cm#",
  Hit: "t",
  NonInteractionHit: "ni",
  AppName: "an",
  AppId: "aid",
  AppVersion: "av",
  AppInstallerId: "aiid",
  DocumentLocation: "dl",
  DocumentHost: "dh",
  DocumentPath: "dp",
  DocumentTitle: "dt",
  ScreenName: "cd",
  LinkId: "linkid",
  CurrencyCode: "cu",
  TransactionId: "ti",
  TransactionAffiliation: "ta",
  TransactionRevenue: "tr",
  TransactionShipping: "ts",
  TransactionTax: "tt",
  ItemName: "in",
  ItemPrice: "ip",
  ItemQuantity: "iq",
  ItemCode: "ic",
  ItemCategory: "iv",
  TransactionCouponCode: "tcc",
  ProductAction: "pa",
  ProductActionList: "pal",
  CheckoutStep: "cos",
  CheckoutOption: "col",
  ProductId: "pr#id",
  ProductName: "pr#nm",
  ProductBrand: "pr#br",
  ProductCategory: "pr#ca",
  ProductVariant: "pr#va",
  ProductPrice: "pr#pr",
  ProductQuantity: "pr#qt",
  ProductCouponCode: "pr#cc",
  ProductPosition: "pr#ps",
  ProductCustomDimension: "pr#cd#",
  ProductCustomMetric: "pr#cm#",
  ImpressionListName: "il#nm",
  ImpressionId: "il#pi#id",
  ImpressionName: "il#pi#nm",
  ImpressionBrand: "il#pi#br",
  ImpressionCategory: "il#pi#ca",
  ImpressionVariant: "il#pi#va",
  ImpressionPrice: "il#pi#pr",
  ImpressionPosition: "il#pi#ps",
  ImpressionCustomDimension: "il#pi#cd#",
  ImpressionCustomMetric: "il#pi#cm#",
  PromotionId: "promo#id",
  PromotionName: "promo#nm",
  PromotionCreative: "promo#cr",
  PromotionPosition: "promo#ps",
  PromotionAction: "promoa",
  EventCategory: "ec",
  EventAction: "ea",
  EventLabel: "el",
  EventValue: "ev",
  ExceptionDescription: "exd",
  ExceptionFatal: "exf",
  ExperimentId: "xid",
  ExperimentVariant: "xvar",
  SessionControl: "sc",
  IpOverride: "uip",
  UserAgentOverride: "ua",
  SocialNetwork: "sn",
  SocialAction: "sa",
  SocialTarget: "st",
  ScreenResolution: "sr",
  ViewportSize: "vp",
  DocumentEncoding: "de",
  ScreenColors: "sd",
  UserLanguage: "ul",
  JavaEnabled: "je",
  FlashVersion: "fl",
  TimingCategory: "utc",
  TimingVariable: "utv",
  TimingValue: "utt",
  TimingLabel: "utl",
  PageLoadTime: "plt",
  DnsTime: "dns",
  PageDownloadTime: "pdt",
  RedirectResponseTime: "rrt",
  TcpConnectTime: "tcp",
  ServerResponseTime: "srt",
  DomInteractiveTime: "dit",
  ContentLoadTime: "clt",
  DocumentReferrer: "dr",
  CampaignName: "cn",
  CampaignSource: "cs",
  CampaignMedium: "cm",
  CampaignKeyword: "ck",
  CampaignContent: "cc",
  CampaignId: "ci",
  GoogleAdwordId: "gclid",
  GoogleDisplayAdsId: "dclid",
} as const;

type Keys = typeof KEYS;
/**
 * Counts the "#" of a key by recursion, adding one number for each: "pr#cd#" gives `[number,
 * number]`, and "cid" gives an empty list.
 */
type Numbers<Key, N extends number[] = []> = Key extends `${string}#${infer Rest}`
  ? Numbers<Rest, [...N, number]>
  : N;
type Members = {
  [N in keyof Keys]: Keys[N] extends `${string}#${string}`
    ? (...numbers: Numbers<Keys[N]>) => Readonly<Record<number, number>>
    : null;
};

/**
 * The numbers are stored by position: `ProductCustomDimension(1, 3)` holds 1 under 0 and 3 under
 * 1, the form that `numbersOf` reads back.
 */
const members = Object.entries(KEYS).map(([name, key]) => [
  name,
  key.includes("#") ? (...numbers: number[]) => Object.assign({}, numbers) : null,
]);
/**
 * `Object.fromEntries` loses which name has which kind of member, so the cast restores it from
 * `KEYS`.
 */
export const ParameterType: Enumeration<Members> = enumeration(Object.fromEntries(members) as Members);
export type ParameterType = EnumOf<typeof ParameterType>;

/** The numbers that a parameter was made with, such as those of a list and of a product in it. */
export function numbersOf(parameter: ParameterType): number[] {
  // Integer keys are listed in ascending order, so the numbers come back as they were given. An
  // enumerable property added to the members would turn up here as one more number.
  return Object.hasOwn(parameter, "of") ? [] : Object.values(parameter).map(Number);
}

export function parameterToString(parameter: ParameterType): string {
  const numbers = numbersOf(parameter);
  // The function runs once for each "#", from the left, so 1 and 3 make "pr1cd3". `shift` empties
  // an array made for this call and leaves the parameter alone.
  return KEYS[parameter.name].replace(/#/g, () => String(numbers.shift()));
}

/** Null for a key that names nothing. */
export function stringToParameter(key: string): ParameterType | null {
  // A run of digits is one number: "pr12id" gives 12 and the pattern "pr#id". Leading zeros are
  // lost, so "cd05" is written back as "cd5".
  const numbers = (key.match(/\d+/g) ?? []).map(Number);
  const name = names.get(key.replace(/\d+/g, "#"));
  if (!name) return null;
  const member = ParameterType[name] as ParameterType | ((...numbers: number[]) => ParameterType);
  return typeof member === "function" ? member(...numbers) : member;
}

/**
 * Keys must be unique, as a later entry would replace an earlier one. The map is filled when the
 * module loads, so `stringToParameter` cannot be called before this line has run.
 */
const names = new Map(Object.entries(KEYS).map(([name, key]) => [key as string, name as keyof Keys]));

/** The hit's address, and below it what each of its parameters stands for. */
export function explainUrl(url: string): string {
  const { parameters } = URI.parse(url);
  const keys = new Map(Array.from(parameters.keys(), (key) => [nameOf(stringToParameter(key)), key]));
  // Two spaces follow the longest name: "ProtocolVersion" has 15 letters, so the column is 17
  // wide. The 0 keeps the width finite when the address has no parameters.
  const width = 2 + Math.max(0, ...Array.from(keys.keys(), ({ length }) => length));
  const lines = Array.from(keys, ([name, key]) => `    ${name.padEnd(width)}${key} = ${parameters.get(key)}`);
  return [url, ...lines].join("\n");
}

const nameOf = (parameter: ParameterType | null) => (parameter ? inWords(parameter) : "null");
