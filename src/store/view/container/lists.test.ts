import { afterEach, beforeEach, expect, test } from "vitest";
import { TestCatalogue } from "store/view/container/TestCatalogue";
import { PagedCarousel } from "store/view/container/PagedCarousel";
import { PackshotGridTablet } from "store/view/container/PackshotGridTablet";
import { DataButton } from "zui/control/DataButton";
import type { DataContainer } from "zui/core/DataContainer";

let catalogue: TestCatalogue;
beforeEach(() => (catalogue = new TestCatalogue()));
afterEach(() => catalogue.close());

const frame = () => new Promise(requestAnimationFrame);
const frames = async () => {
  await frame();
  await frame();
};
const titles = (list: DataContainer) =>
  Array.from(
    { length: list.numComponents },
    (_, i) => (list.getComponentAt(i)!.data as { title: string }).title,
  );

test("the first rows fill one after the other", async () => {
  const films = catalogue.list("film", 20);
  const row = catalogue.app.addComponent(new PagedCarousel(DataButton), { left: 0, right: 0, data: films });
  await frames();
  catalogue.answer();
  await frames();
  expect(titles(row)).toEqual(["film 0", "film 1", "film 2", "film 3"]);
  expect(row.hasOverflowX).toBe(true);
});

test("an entry without an item leaves no gap in a grid, and keeps none from it", async () => {
  const films = catalogue.list("film", 40, [2, 17]);
  const grid = catalogue.app.addComponent(new PackshotGridTablet(DataButton), { data: films });
  for (let page = 0; page < 3; page++) {
    await frames();
    catalogue.answer();
    await frames();
    grid.showMore();
  }
  await frames();
  expect(catalogue.asked).toEqual(["film 0/15", "film 1/15", "film 2/15"]);
  const others = Array.from({ length: 40 }, (_, i) => `film ${i}`);
  expect(titles(grid)).toEqual(others.filter((title) => title !== "film 2" && title !== "film 17"));
});
