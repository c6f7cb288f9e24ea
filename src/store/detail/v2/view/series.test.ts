import type { ViewState } from "app/model/StateEntity";
import { ItemAction } from "store/api/item/ItemAction";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { TTrailer } from "store/api/item/TTrailer";
import { TAction } from "store/api/TAction";
import { usePictures } from "store/api/util/usePictures";
import { ExpandButton } from "store/detail/overlay/common/ExpandButton";
import { ItemSummaryViewList } from "store/detail/overlay/common/ItemSummaryViewList";
import { PreviewMediaView } from "store/detail/v2/view/PreviewMediaView";
import { SeasonTabsView } from "store/detail/v2/view/SeasonTabsView";
import { SeriesOffersView } from "store/detail/v2/view/SeriesOffersView";
import { ShowSeasonsView } from "store/detail/v2/view/ShowSeasonsView";
import { frames, TestCatalogue } from "store/view/container/TestCatalogue";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { SelectableList } from "zdata/SelectableList";

let catalogue: TestCatalogue;
beforeEach(() => {
  catalogue = new TestCatalogue();
  onTestFinished(usePictures());
});
afterEach(() => {
  catalogue.close();
});

const upTo = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

/** A season with so many episodes; null for episodes that are still loading. */
function season(episodes: number | null): TSeason {
  const item = new TSeason(null, "s", "Season 1");
  if (episodes !== null) item.childItems = new SelectableList<TItem>();
  item.childItems?.addAll(upTo(episodes!).map((i) => new TEpisode(null, `e${i}`, `Episode ${i}`)));
  return item;
}

function show(seasons: number): TShow {
  const item = set(new TShow(null, "show", "Harbour Row"), { childItems: new SelectableList<TItem>() });
  for (const i of upTo(seasons))
    item.childItems!.add(set(new TSeason(null, `${i}`, `Season ${i}`), { parent: item }));
  return item;
}

const shown = ({ element }: ItemSummaryViewList) =>
  [...element.querySelectorAll("[role=button]")].filter(({ textContent }) => /^Episode/.test(textContent));

test.each([
  { episodes: null, tab: "Episodes", pages: [0], says: "progressbar" },
  { episodes: 0, tab: "Episodes (0)", pages: [0], says: "No Episodes Available." },
  { episodes: 9, tab: "Episodes (9)", pages: [9], says: "" },
  { episodes: 10, tab: "Episodes (10)", pages: [8, 10], says: "" },
  { episodes: 18, tab: "Episodes (18)", pages: [8, 16, 18], says: "" },
])("a season of $episodes episodes shows them in pages of $pages", async ({ episodes, tab, pages, says }) => {
  const data = season(episodes);
  const tabs = catalogue.page.addComponent(new SeasonTabsView(), { data });
  const list = catalogue.page.addComponent(new ItemSummaryViewList(8), { left: 0, right: 0, data });
  for (const [i, count] of pages.entries()) {
    if (i > 0) list.loadMore();
    await frames();
    expect(shown(list)).toHaveLength(count);
    expect(list.getComponentAt(1)!.visible).toBe(i < pages.length - 1);
  }
  expect(tabs.element.textContent.startsWith(`${tab}Season`)).toBe(true);
  const words = [...list.element.querySelectorAll<HTMLElement>("[role=status], [role=progressbar]")]
    .filter(({ style }) => style.visibility !== "hidden")
    .map(({ role, textContent }) => textContent || (role === "progressbar" ? role : ""));
  expect(words.join("")).toBe(says);
});

test("a list comes back as long as it was left, and another list begins with one page", async () => {
  const state: ViewState = {};
  const list = catalogue.page.addComponent(new ItemSummaryViewList(8), { left: 0, right: 0 });
  set(list, { state, data: season(24) }).loadMore();
  await frames();
  expect(shown(list)).toHaveLength(16);
  set(list, { state: {}, data: season(24) });
  await frames();
  expect(shown(list)).toHaveLength(8);
  set(list, { state, data: season(24) });
  await frames();
  expect(shown(list)).toHaveLength(16);
});

test("the selector asks for another season, and goes on showing its own", async () => {
  const item = show(15);
  const second = item.childItems!.get(1);
  const selector = catalogue.page.addComponent(new SeriesOffersView(), { width: 320, data: second });
  const asked: unknown[] = [];
  catalogue.app.dispatcher.add((action: TAction) => asked.push(action.type) > 0, TAction);
  await frames();
  const select = selector.element.querySelector("select")!;
  expect([...select.options].map(({ text }) => text).slice(0, 3)).toEqual([
    "Overview",
    "Season 1",
    "Season 2",
  ]);
  expect(select.selectedIndex).toBe(2);
  for (const index of [0, 5, 5]) {
    select.selectedIndex = index;
    select.dispatchEvent(new Event("change"));
    await frames();
    expect(select.selectedIndex).toBe(2);
  }
  const sixth = item.childItems!.get(4);
  expect(asked).toEqual([item, sixth, sixth].map((to) => ItemAction.ShowDetail(to)));
});

test("a show's row has all its seasons, once somebody touches it", async () => {
  const row = catalogue.page.addComponent(new ShowSeasonsView(), { left: 0, right: 0, data: show(15) });
  const tiles = () => [...row.element.querySelectorAll("[role=button]")].length;
  await expect.poll(tiles).toBeGreaterThan(3);
  expect(tiles()).toBeLessThan(15);
  const tile = row.element.querySelector("[role=button]")!;
  tile.dispatchEvent(new Event("pointerdown", { bubbles: true }));
  await expect.poll(tiles).toBe(15);
});

test("a tapped trailer asks to be played, and the section stays hidden", async () => {
  const item = show(1);
  const trailer = new TTrailer(null, "t", "Teaser");
  const section = catalogue.page.addComponent(new PreviewMediaView(), { left: 0, right: 0, data: item });
  section.clips.items.add(trailer);
  const asked: unknown[] = [];
  catalogue.app.dispatcher.add((action: TAction) => asked.push(action.type) > 0, TAction);
  const clip = () => section.element.querySelector<HTMLElement>("[role=button]");
  await expect.poll(clip).not.toBeNull();
  clip()!.click();
  expect(asked).toEqual([ItemAction.WatchTrailer(trailer, item)]);
  expect(section.visible).toBe(false);
});

test("an expand button says what a tap does, and is as wide as its label", async () => {
  const button = catalogue.page.addComponent(new ExpandButton(), { moreLabel: "More about this offer" });
  await frames();
  const { width } = button;
  expect([button.expanded, button.element.textContent.includes("More about this offer")]).toEqual([
    false,
    true,
  ]);
  button.element.click();
  await frames();
  expect([button.expanded, button.element.ariaExpanded]).toEqual([true, "true"]);
  expect(button.element.textContent).toContain("Less");
  expect(button.width).toBeLessThan(width);
});
