import { TMovie } from "store/api/item/TMovie";
import { SearchTermType, TSearchItem } from "store/api/search/SearchQuery";
import { SearchResultView } from "store/app/drawer/small/SearchResultView";
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const view = Lib.display.addChild(new SearchResultView(), { width: 300, height: 300 });
afterEach(() => void Lib.display.removeChild(view));

test("films are told apart by their years, as far as these are known", () => {
  const film = (title: string, releaseYear: string | null) =>
    set(new TSearchItem(null, title, title), {
      type: SearchTermType.Movie,
      item: set(new TMovie(), { releaseYear }),
    });
  const read = (...films: TSearchItem[]) => {
    view.show(new ArrayList(films), true);
    Node.validator.validate();
    return [...view.element.querySelectorAll("[role=button]")].map(({ textContent }) => textContent);
  };
  expect(read(film("Salt", "1961"), film("Salt", "2012"))).toEqual(["Salt1961", "Salt (2012)"]);
  expect(read(film("Salt", "0"), film("Salt", "0"), film("Salt", null))).toEqual(["Salt", "Salt", "Salt"]);
});
