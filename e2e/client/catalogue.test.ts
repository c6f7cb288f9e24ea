import type { Results } from "odata/JsonTranscoder";
import { ODataService } from "odata/ODataService";
import { Query } from "odata/Query";
import { TLink } from "store/api/item/TLink";
import { expect, test } from "vitest";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { LoadSitemap } from "zxol/page/LoadSitemap";
import { openClient } from "./openClient";

test("every film, show and link of the catalogue can be read, with all its offers", async () => {
  const client = openClient();
  await client.ask(LoadSitemap);
  const query = Query.on("Items").expand("Offers,Metadata,Images,Ratings,Trailers").top(5000);
  const loader = client.get(ODataService, "CdnData").createLoader(query);
  loader.load();
  await expect.poll(() => loader.content).toBeTruthy();
  const { results } = loader.content as Results<ItemRecord>;

  const items = client.get(ItemMerger).merge(results);
  const read = new Set(items.map(({ id }) => id));
  const leftOut = results.filter(({ Id }) => !read.has(Id)).map(({ ItemType }) => ItemType);
  expect(new Set(leftOut)).toEqual(new Set(["rating", "hologram"]));
  const offers = (records: readonly { readonly length: number }[]) =>
    records.reduce((sum, { length }) => sum + length, 0);
  expect(offers(items.map((item) => item.offers ?? []))).toBe(
    offers(results.map(({ Offers }) => Offers ?? [])),
  );
  expect(items.filter((item) => item instanceof TLink && !item.path)).toEqual([]);
});
