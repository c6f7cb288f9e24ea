import { ItemActionInfo, ItemActionInfoType } from "store/api/item/ItemActionInfo";
import { TOffer } from "store/api/item/offer/TOffer";
import { TArticle } from "store/api/item/TArticle";
import { TCredit } from "store/api/item/TCredit";
import { TEpisode } from "store/api/item/TEpisode";
import { TLink } from "store/api/item/TLink";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { StaticPathResolverDefault } from "store/api/page/StaticPathResolverDefault";
import { StaticPaths } from "store/api/page/StaticPaths";
import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";

const injector = new Injector();
injector.mapSingleton(StaticPaths);
const resolver = injector.instantiate(StaticPathResolverDefault);

const season = new TSeason(null, "7");
const { Checkout, Recommended, Trailers } = ItemActionInfoType;

test.each<[unknown, string | null]>([
  [new TEpisode(null, "a/b c_d"), "/episode/a%2Fb_c%5Fd"],
  [new TArticle(null, "7"), null],
  [TLink.forPath("/tv-shows"), "/tv-shows"],
  [new TCredit(null, "", "Ada Lovelace"), "/name/Ada_Lovelace"],
  [new ItemActionInfo(season, Checkout(new TOffer(null, "4&2"))), "/season/7/checkout?offerId=4%262"],
  [new ItemActionInfo(season, Checkout(null)), "/season/7/checkout"],
  [new ItemActionInfo(season, Recommended), "/season/7/recommended"],
  [new ItemActionInfo(new TShow(null, "7"), Trailers), null],
  ["/movies", null],
])("%#: has the page %s", (data, path) => {
  expect(resolver.resolve(data)).toBe(path);
});
