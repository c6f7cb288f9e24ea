import { NavigationTools } from "store/api/app/NavigationTools";
import { TLink } from "store/api/item/TLink";
import { beforeEach, expect, test } from "vitest";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";

const menu = (...links: TLink[]) => new SelectableList(new ArrayList(links));

let help: TLink;
let browse: SelectableList<TLink>;

beforeEach(() => {
  help = TLink.forPath("/help/faqs", "HELP");
  help.childItems = menu(TLink.forPath("/help/faqs", "FAQ"), TLink.forPath("/help/about", "ABOUT"));
  browse = menu(TLink.forPath("/"), help);
});

test.each<[path: string, title: string | null, selected: [top: number, below: number]]>([
  ["/help/faqs", "HELP", [1, 0]],
  ["/help/about", "ABOUT", [1, 1]],
  ["/help/about/", null, [0, 0]],
])("%s is %s", (path, title, selected) => {
  expect(NavigationTools.findLinkWithPath(browse, path)?.title ?? null).toBe(title);
  expect(NavigationTools.containsPath(browse, path)).toBe(title !== null);
  expect(NavigationTools.selectIndexBranchForPath(browse, path)).toBe(title !== null);
  expect([browse.selectedIndex, help.childItems!.selectedIndex]).toEqual(selected);
});
