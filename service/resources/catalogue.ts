import { filterList, type Shelf, shelves } from "../catalogue/lists";
import { pageOf } from "../catalogue/pages";
import { siteMap } from "../catalogue/siteMap";
import { type Catalogue, countEach, isTitle } from "../catalogue/Catalogue";
import type { DeviceType, Item } from "../contract";
import type { World } from "../World";
import type { Ask } from "../wire/Ask";
import { count, list, plainList, record } from "../wire/Listing";
import { refused } from "../wire/Refusal";
import { ITEM, ITEM_LIST, RECOMMENDATION, SEARCH_TERM } from "./kinds";
import type { Resources } from "./Resources";
import { allowed, titleOf } from "./withItems";

export const catalogue = {
  "GET SiteMap": (ask) => plainList([siteMap(deviceOf(ask))]),

  "GET Pages()": (ask) => {
    const page = pageOf(ask.key(), deviceOf(ask));
    if (!page) throw refused.missing("such page");
    return page;
  },

  "GET Items": (ask, { catalogue }) => list(ask, ITEM, visible(ask, catalogue.items)),
  "GET Items/$count": (ask, { catalogue }) => count(ask, ITEM, visible(ask, catalogue.items)),

  "GET Items()": (ask, world) => record(ask, ITEM, titleOf(ask, world, ask.key())),

  "GET Items()/ChildItems": (ask, { catalogue }) => {
    if (!catalogue.item(ask.key())) throw refused.missing("such title");
    return list(ask, ITEM, visible(ask, catalogue.childrenOf(ask.key())));
  },

  "GET ItemLists()": (ask) => {
    const { id, name, type, short } = shelfOf(ask);
    return record(ask, ITEM_LIST, {
      Id: id,
      Name: name,
      ListType: type,
      ShortDescription: short,
      LongDescription: short,
      Images: (["Tile", "Block", "Poster", "Hero3x1", "Hero4x3"] as const).map((ImageClass) => ({
        Id: `${id}.${ImageClass}`,
        ImageClass,
      })),
    });
  },

  "GET ItemLists()/Items": (ask, world) => list(ask, ITEM, onShelf(ask, world)),
  "GET ItemLists()/Items/$count": (ask, world) => count(ask, ITEM, onShelf(ask, world)),

  "GET GetLists": (ask, { catalogue }) => {
    const [type, kind] = [ask.literal("type") ?? "", ask.literal("itemType")];
    const valuesOf = Object.hasOwn(GROUPS, type) ? GROUPS[type] : undefined;
    if (!valuesOf) throw refused.missing("such grouping");
    const items = catalogue.items.filter(({ ItemType }) => kind === undefined || ItemType === kind);
    const sizes = countEach(items.flatMap((item) => valuesOf(item) ?? []));
    const groups = Array.from(sizes, ([Id, count]) => ({ Id, count }));
    return plainList(groups.sort((a, b) => a.Id.localeCompare(b.Id)));
  },

  /** The filter names the title to recommend others for. */
  "GET RecommendedItems": (ask, { catalogue }) => {
    const [, id = ""] = /TargetItemId eq '((?:[^']|'')*)'/.exec(ask.option("$filter") ?? "") ?? [];
    const target = catalogue.item(id.replace(/''/g, "'"));
    if (!target) throw refused.missing("such title");
    const { Id: TargetItemId, ItemType: TargetItemType } = target;
    return list(
      ask,
      RECOMMENDATION,
      visible(ask, related(target, catalogue)).map((Item) => ({ TargetItemId, TargetItemType, Item })),
    );
  },

  "GET SearchTerms": (ask, { catalogue }) => {
    const terms = catalogue.searchTerms().filter((term) => allowed(ask, term));
    return list(ask, SEARCH_TERM, terms);
  },
} satisfies Partial<Resources>;

const GROUPS: Record<string, (item: Item) => string[] | undefined> = {
  Genres: ({ Genres }) => Genres,
  Keywords: ({ Keywords }) => Keywords,
  TitleGroupKey: ({ TitleGroupKey }) => (TitleGroupKey === undefined ? [] : [TitleGroupKey]),
};

function visible(ask: Ask, items: Item[]): Item[] {
  return ask.option("rating") ? items.filter((item) => allowed(ask, item)) : items;
}

function deviceOf(ask: Ask): DeviceType {
  return ask.option("device") === "tablet" ? "tablet" : "mobile";
}

function shelfOf(ask: Ask): Shelf {
  const shelf = shelves.find(({ id }) => id === ask.key());
  if (!shelf) throw refused.missing("such list");
  return shelf;
}

function onShelf(ask: Ask, { catalogue, switches }: World): Item[] {
  const shelf = shelfOf(ask);
  if (shelf.id === switches.settings.emptyList) return [];
  return visible(ask, filterList(shelf.items(catalogue), ask.option("listFilter")));
}

/** Titles that share genres and people with this one, the nearest first. An episode stands for its show. */
function related(target: Item, catalogue: Catalogue): Item[] {
  const origin = catalogue.item(target.Metadata?.ShowId ?? "") ?? target;
  const people = new Set(origin.Metadata?.Credits?.map(({ Name }) => Name));
  const nearness = ({ Genres = [], Metadata }: Item) =>
    Genres.filter((genre) => origin.Genres?.includes(genre)).length * 2 +
    (Metadata?.Credits ?? []).filter(({ Name }) => people.has(Name)).length;
  return catalogue.items
    .filter((item) => isTitle(item) && item !== origin)
    .map((item) => ({ item, near: nearness(item) }))
    .filter(({ near }) => near > 1)
    .sort((a, b) => b.near - a.near)
    .slice(0, 18)
    .map(({ item }) => item);
}
