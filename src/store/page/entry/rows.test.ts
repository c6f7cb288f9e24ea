import { SingleColumnPackshotViewButton } from "keltra/page/entry/mobile/SingleColumnPackshotView";
import { TCategory } from "store/api/category/TCategory";
import { ItemAction } from "store/api/item/ItemAction";
import type { TItem } from "store/api/item/TItem";
import { LinkFormat, TLink } from "store/api/item/TLink";
import { TMovie } from "store/api/item/TMovie";
import { PageEntryType } from "store/api/page/PageEntryType";
import { TPage } from "store/api/page/TPage";
import { TPageEntry } from "store/api/page/TPageEntry";
import { TAction } from "store/api/TAction";
import { usePictures } from "store/api/util/usePictures";
import type { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { PageScreenViewTouch } from "store/page/PageScreenViewTouch";
import { PromoBannerView } from "store/page/entry/touch/PromoBannerView";
import { entryViewOf } from "store/page/entryViews";
import { frames } from "store/view/container/TestCatalogue";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { Application } from "zui/container/Application";
import type { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Screen } from "zui/event/Screen";
import { Lib } from "zui/Lib";

const { width, height } = Screen.primary;
let app: Application;

beforeEach(() => {
  set(Screen.primary, { width: 360, height: 640 });
  onTestFinished(usePictures());
  app = set(new Application(), { width: 360, height: 640 });
  Lib.display.addChild(app);
});

afterEach(() => {
  Lib.display.removeChild(app);
  set(Screen.primary, { width, height });
});

const more = TAction.as(ItemAction.SelectLink(TLink.forPath("/list/all")));

function show(type: PageEntryType, values: Partial<TPageEntry>): PageEntryViewBase {
  const view = app.addComponent(new (entryViewOf(type))());
  view.data = set(new TPageEntry(null, "entry", "Its Own"), { type, ...values });
  Node.validator.validate();
  return view;
}

function load(category: TCategory, numItems: number | null, ...items: TItem[]): void {
  category.items.addAll(items);
  set(category, { title: "The List's", hasLoaded: true });
  category.numItems = numItems;
  category.loaded.dispatch(category);
  Node.validator.validate();
}

test.each([
  ["the list's name and length", { moreAction: more }, 12, "THE LIST'S|All (12)"],
  ["999+ for a long list", { moreAction: more }, 1000, "THE LIST'S|All (999+)"],
  ["no length that the service hasn't told", { moreAction: more }, null, "THE LIST'S|All"],
  ["its own name, without a link", { displayTitle: true }, 12, "ITS OWN"],
])("a row says %s", (_, values, count, expected) => {
  const data = new TCategory(null, "list", "");
  const { element } = show(PageEntryType.TileStandard, { data, ...values });
  load(data, count);
  const words = element.innerText.split("\n").filter((word) => word && !word.startsWith("No Items"));
  expect(words.join("|")).toBe(expected);
});

test("an entry that shows nothing leaves no gap", () => {
  const { TileStandard, SystemUpsell } = PageEntryType;
  const heightOf = (...types: PageEntryType[]) => {
    const page = new TPage(null, "page", "Page");
    for (const type of types) page.add(set(new TPageEntry(), { type }));
    const view = app.addComponent(set(new PageScreenViewTouch(), { data: page }), { width: 360 });
    Node.validator.validate();
    return view.height;
  };
  expect(heightOf(TileStandard, SystemUpsell, TileStandard)).toBe(heightOf(TileStandard, TileStandard));
});

test.each([
  [
    "a banner",
    () => {
      const banner = app.addComponent(new PromoBannerView(), { width: 360 });
      banner.show(film());
      return banner;
    },
  ],
  [
    "a tile as wide as the phone",
    () => app.addComponent(new SingleColumnPackshotViewButton(), { width: 360, height: 202, data: film() }),
  ],
])("%s shows its item's title where the picture fails", async (_, show) => {
  onTestFinished(usePictures(() => "data:image/png,broken"));
  const view = show();
  await expect.poll(() => view.element.innerText).toBe("A Film");
});

const tile: [number, number] = [154, 86];
const poster: [number, number] = [97, 145];
const list = () => set(new TLink(null, "all", "All"), { format: LinkFormat.ListImage });
const film = () => new TMovie(null, "1", "A Film");

test.each([
  ["a link to a list leads tiles", PageEntryType.TileBlock, [list(), film()], [[154, 116], tile]],
  ["a link to a list leads posters", PageEntryType.PosterHeroBlock, [list(), film()], [[193, 145], poster]],
  ["a link to a list further on is a tile", PageEntryType.TileBlock, [film(), list()], [tile, tile]],
  ["any other link in front is a tile", PageEntryType.TileBlock, [new TLink(), film()], [tile, tile]],
])("%s", async (_, type, items, sizes) => {
  const data = new TCategory(null, "list", "");
  const view = show(type, { data });
  load(data, null, ...items);
  await frames();
  const shown: DataComponent[] = [];
  const collect = (component: object) => {
    for (const child of component as Iterable<DataComponent>) {
      if (items.includes(child.data as TItem)) shown.push(child);
      collect(child);
    }
  };
  collect(view);
  expect(shown.map((one) => [one.width, one.height])).toEqual(sizes);
});
