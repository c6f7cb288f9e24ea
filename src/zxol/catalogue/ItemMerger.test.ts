import { TClassification } from "store/api/item/TClassification";
import { TEpisode } from "store/api/item/TEpisode";
import { TLink } from "store/api/item/TLink";
import { Sitemap } from "store/api/page/Sitemap";
import { TPageRef } from "store/api/page/TPageRef";
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { Config } from "zxol/config/Config";
import { LanguageMap } from "zxol/util/LanguageMap";

let injector: Injector;
let merger: ItemMerger;

beforeEach(() => {
  injector = new Injector();
  for (const type of [ItemCache, ItemSessionModel, Config, RightsModel, Sitemap])
    injector.mapSingleton<object>(type);
  injector.getInstance(Config).ratingSystem = "SA";
  injector.getInstance(Sitemap).add(set(new TPageRef(null, "genre"), { path: "/tv-genre/{genre}" }));
  merger = injector.instantiate(ItemMerger);
});

const episode: ItemRecord = {
  Id: "e1",
  ItemType: "episode",
  Title: "Landfall",
  Metadata: { EpisodeNumber: 1, EpisodeTitle: "Landfall", Credits: [{ Name: "Ida", Role: "Star" }] },
};

test("an item takes what is new from later records, and keeps its detail", () => {
  const [item] = merger.merge(episode);
  const shorter = { ...episode, Title: "Other", Metadata: { EpisodeNumber: 2, EpisodeTitle: "" } };
  expect(merger.merge([null, shorter])).toEqual([item]);
  expect(item).toMatchObject({ title: "Landfall", episodeNumber: 2, episodeTitle: "Landfall" });

  item!.hasDetail = true;
  merger.merge(
    { ...episode, LongDescription: "Longer", Offers: [{ Id: "o", Price: 0, Currency: "USD" }] },
    false,
  );
  expect(item).toMatchObject({
    episodeNumber: 2,
    longDescription: "Longer",
    offers: [{ displayPrice: "$0.00" }],
  });
  expect(item!.credits).toMatchObject([{ id: "Ida", role: { name: "Actor" } }]);
  expect(item!.session?.item).toBe(item);
});

test("one record that can't be read leaves the others alone", () => {
  const items = merger.merge(
    [
      { Id: "h1", ItemType: "hologram" },
      { Id: "m1", ItemType: "movie", Metadata: { Credits: [null as never] } },
      {
        ...episode,
        Metadata: { FirstBroadcastDate: "soon" },
        Offers: [
          { Id: "o1", Price: 1, Start: "soon" },
          { Id: "o2", Price: 2, Currency: "USD" },
        ],
      },
    ],
    false,
  );
  expect(items).toMatchObject([{ firstBroadcastDate: null, offers: [{ id: "o2" }] }]);
  expect(items[0]).toBeInstanceOf(TEpisode);
  expect(injector.getInstance(ItemCache).exists("e1")).toBe(false);
});

test("links lead to a page of the site map, or to an address", () => {
  const link = (Id: string, Metadata: ItemRecord["Metadata"]) =>
    ({ Id, ItemType: "link", Metadata }) as ItemRecord;
  const links = merger.merge([
    link("1", { PageId: "genre", Parameters: ["genre:sci: fi"] }),
    link("2", { PageId: "gone", ExternalUrl: "https://vantori.example" }),
    link("3", undefined),
  ]) as TLink[];
  expect(links.map(({ path, hasDetail }) => [path, hasDetail])).toEqual([
    ["/tv-genre/sci%3A_fi", true],
    ["https://vantori.example", true],
    ["", true],
  ]);
});

test("reads length, languages and sound from the files, and the rating of the store's own system", () => {
  TClassification.cache.set("pg", new TClassification(null, "pg", "PG"));
  LanguageMap.set("en", "English");
  onTestFinished(() => {
    TClassification.cache.clear();
    LanguageMap.set("en", "");
  });
  const [item] = merger.merge({
    ...episode,
    Ratings: [
      { Id: "pg", System: "SA" },
      { Id: "unknown", System: "SA" },
      { Id: "pg", System: "other" },
    ],
    MediaItems: [
      { Duration: 90, LanguageCode: "en", Channels: 2, FileType: "HD" },
      { Duration: 120, LanguageCode: "fr", Channels: 6, FileType: "HD" },
      { Duration: "an hour", LanguageCode: "en", Channels: 6, FileType: "SD" },
    ],
  });
  expect(item).toMatchObject({
    duration: 120,
    languages: ["english", ""],
    audio: ["5.1 (HD only)"],
    classification: { title: "PG" },
  });
});
