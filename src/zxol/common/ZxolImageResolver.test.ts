import type { TEntity } from "app/model/TEntity";
import { TCategory } from "store/api/category/TCategory";
import { TEpisode } from "store/api/item/TEpisode";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { TSeason } from "store/api/item/TSeason";
import { ImageTone, ImageType } from "store/api/util/ImageType";
import { beforeEach, expect, test, vi } from "vitest";
import { Injector } from "zinject/Injector";
import { ZxolImageResolver } from "zxol/common/ZxolImageResolver";
import { Config } from "zxol/config/Config";

const { Poster2x3, Tile16x9, Logo } = ImageType;
const images = (...classes: string[]) => ({
  Images: classes.map((ImageClass) => ({ Id: `my ${ImageClass}`, ImageClass })),
});
const season = new TSeason(images("Tile"), "s'1");
const episode = (parent: TItem) => Object.assign(new TEpisode({}, "e1"), { parent });

let resolver: ZxolImageResolver;

beforeEach(() => {
  vi.stubGlobal("devicePixelRatio", 1.5);
  const injector = new Injector();
  const config = {
    cdnDataServiceUrl: "/cdn",
    appVersion: "1",
    imageQualityPackshot: "70",
    imageQualityTile: "80",
  };
  injector.mapValue(Config, Object.assign(new Config(), config));
  resolver = injector.instantiate(ZxolImageResolver);
  return () => vi.unstubAllGlobals();
});

/** The options but for the version, as text. */
const optionsOf = (url: string) => decodeURIComponent(url).replace("/cdn/ResizeImage/$value?v=1&", "");

test.each<[string, TEntity, ImageType[], number[], string]>([
  [
    "the first shape that there is, as fine as the screen",
    season,
    [Poster2x3, Tile16x9],
    [101, 50],
    "ImageId='my Tile'&EntityId='s''1'&EntityType='Item'&Quality=80&Format='jpg'&Width=151&Height=75" +
      "&ResizeAction='fill'&HorizontalAlignment='center'&VerticalAlignment='top'",
  ],
  [
    "a logo whole, in its tone",
    new TItem(images("Logo", "LOGOWHITE"), "i"),
    [Logo(ImageTone.White)],
    [-1, 50],
    "ImageId='my LOGOWHITE'&EntityId='i'&EntityType='Item'&Quality=70&Format='png'&Height=75",
  ],
  [
    "what has been loaded of a list",
    new TCategory({ data: images("Poster") }, "l"),
    [Poster2x3],
    [],
    "ImageId='my Poster'&EntityId='l'&EntityType='ItemList'&Quality=70&Format='jpg'",
  ],
  [
    "the list behind a link",
    Object.assign(new TLink(images("Poster"), "l"), { local: true }),
    [Poster2x3],
    [],
    "ImageId='my Poster'&EntityId='l'&EntityType='ItemList'&Quality=70&Format='jpg'",
  ],
])("a picture shows %s", (_, entity, types, [width, height], options) => {
  expect(optionsOf(resolver.resolveImageUrl(entity, types, width, height, "center", "top"))).toBe(options);
});

test("an episode without a picture shows its season's, and nobody else's", () => {
  const show = (item: TItem) => resolver.resolveImageUrlWithAncestorFallback(item, [Tile16x9]);
  expect(show(episode(season))).toBe(resolver.resolveImageUrl(season, [Tile16x9]));
  for (const item of [episode(episode(season)), TItem.NULL, new TItem(images("Tile"))])
    expect(show(item)).toBe(resolver.defaultAssetUrl());
});
