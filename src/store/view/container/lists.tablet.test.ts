import { PackshotGridTablet } from "store/view/container/PackshotGridTablet";
import { frames, TestCatalogue } from "store/view/container/TestCatalogue";
import { expect, test } from "vitest";
import { DataButton } from "zui/control/DataButton";

test("a tablet's grid has three tiles across, and grows at the page's end to its last entry", async () => {
  const catalogue = new TestCatalogue();
  const grid = catalogue.page.addComponent(new PackshotGridTablet(DataButton), {
    data: catalogue.list("films", 95),
  });
  const { element } = catalogue.page.components;
  const shown = [];
  for (let i = 0; i < 4; i++) {
    await catalogue.answer();
    shown.push(grid.numComponents);
    element.scrollTop = element.scrollHeight - element.clientHeight - 1;
    await frames();
  }
  expect(shown).toEqual([30, 60, 90, 95]);
  expect([...grid.components].slice(2, 4).map(({ x, y, width, height }) => [x, y, width, height])).toEqual([
    [696, 0, 301, 169],
    [28, 205, 301, 169],
  ]);
  catalogue.close();
});
