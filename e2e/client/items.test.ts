import { TDataRequest } from "app/model/TDataRequest";
import { createPageRequest } from "store/api/category/CategoryPager";
import { LoadCategory, LoadNumItems, LoadNumItemsRequest } from "store/api/category/CategoryRequests";
import { CategoryType } from "store/api/category/CategoryType";
import { TCategory } from "store/api/category/TCategory";
import { LoadItemDetail, LoadItemSummary } from "store/api/item/ItemRequests";
import { ItemType } from "store/api/item/ItemType";
import type { TEpisode } from "store/api/item/TEpisode";
import { TItem } from "store/api/item/TItem";
import { Search, SearchQuery } from "store/api/search/SearchQuery";
import { expect, test } from "vitest";
import { LoadItemDetailWithExternalId } from "zxol/catalogue/item/ItemRequests";
import { openClient, settled } from "./openClient";

const EPISODE = "20030102";
const [SEASON, SHOW] = ["200301", "2003"];
const stub = (id: string) => new TItem(null, id);

test.each([0, 300])("an episode comes with its season and show, each asked for once", async (delay) => {
  const client = openClient();
  await client.set({ resource: `Items('${SHOW}')/ChildItems`, delay });
  const episode = await client.ask(LoadItemDetail, stub(EPISODE));
  const season = episode.parent!;
  const show = season.parent!;
  expect([episode, season, show].map(({ id, hasDetail }) => [id, hasDetail])).toEqual([
    [EPISODE, true],
    [SEASON, true],
    [SHOW, true],
  ]);
  expect([season.childItems!.contains(episode), show.childItems!.contains(season)]).toEqual([true, true]);
  const numbers = [...season.childItems!].map((each) => (each as TEpisode).episodeNumber);
  expect(numbers).toEqual([1, 2, 3, 4, 5, 6]);
  const asked = await client.log();
  expect(asked).toEqual([...new Set(asked)]);
  expect(await client.ask(LoadItemSummary, stub(SHOW))).toBe(show);
  expect(await client.log()).toEqual([]);
});

test("without its children a show fails, without its show a season doesn't; both can be asked again", async () => {
  const client = openClient();
  await client.set({ resource: `Items('${SHOW}')/ChildItems`, status: 500, times: 1 });
  await expect(client.ask(LoadItemDetail, stub(SHOW))).rejects.toMatchObject({ statusCode: 500 });
  await client.set({ resource: `Items('${SHOW}')`, status: 500, times: 1 });
  const season = await client.ask(LoadItemDetail, stub(SEASON));
  expect([season.hasDetail, season.childItems?.isEmpty()]).toEqual([false, false]);
  await client.ask(LoadItemDetail, season);
  expect([season.hasDetail, season.parent?.hasDetail]).toEqual([true, true]);
});

test("requests for the same item share one load, even when the first is cancelled", async () => {
  const client = openClient();
  const request = client.get(LoadItemDetail);
  const [first, second, third] = [1, 2, 3].map(() => request.dispatch(stub("1001")));
  const answers = Promise.all([settled(second!), settled(third!)]);
  first!.cancel();
  const [item, same] = await answers;
  expect(item).toBe(same);
});

test("refuses an unknown external id, and counts the movies", async () => {
  const client = openClient();
  await expect(client.ask(LoadItemDetailWithExternalId, "o'none")).rejects.toMatchObject({ code: "6001" });
  expect(await client.ask(LoadNumItems, new LoadNumItemsRequest(ItemType.Movie))).toBeGreaterThan(50);
});

test("searches as the user types, and doesn't ask again for what is known", async () => {
  const client = openClient();
  const search = (term: string) => {
    const request = Object.assign(new TDataRequest<SearchQuery>("", 0, 16), { data: new SearchQuery(term) });
    return client.ask(Search, request);
  };
  const found = await search("O'BR");
  expect([...found.items].map(({ title, item }) => [title, item])).toContainEqual(["Maeve O'Brien", null]);
  expect((await search("o’br")).numResults).toBe(found.numResults);
  expect((await search("o'brx")).items.isEmpty()).toBe(true);
  expect((await search("o'brxy")).items.isEmpty()).toBe(true);
  expect((await client.requests()).map(({ options }) => options.$filter)).toEqual([
    expect.stringContaining("substringof('o''br', Term)"),
    expect.stringContaining("substringof('o''brx', Term)"),
  ]);
});

test("loads an item's trailers, each time anew", async () => {
  const client = openClient();
  const data = new TCategory({ Id: "1001" });
  data.type = CategoryType.Trailers;
  let loads = 0;
  data.loaded.add(() => loads++);
  const load = () => client.ask(LoadCategory, createPageRequest(data, 0, 0));
  for (const _ of [1, 2])
    expect([...(await load()).items].map(({ type }) => type)).toEqual([ItemType.Trailer]);
  expect([data.hasLoaded, data.numItems]).toEqual([true, 1]);
  await client.set({ resource: "Items()", answer: "empty" });
  expect([(await load()).items.isEmpty(), data.numItems, loads]).toEqual([true, 0, 3]);
});

test("recommends what goes with an item", async () => {
  const data = new TCategory({ Id: "1001", ItemType: "movie" });
  data.type = CategoryType.ItemRecs;
  await openClient().ask(LoadCategory, createPageRequest(data, 0, 12));
  expect([data.itemType, data.items.isEmpty()]).toEqual([ItemType.Movie, false]);
});
