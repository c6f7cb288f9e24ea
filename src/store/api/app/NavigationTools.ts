import type { TLink } from "store/api/item/TLink";
import type { SelectableList } from "zdata/SelectableList";

/** Searches menus for a path. A link is found before those below it. */
export const NavigationTools = {
  findLinkWithPath(links: SelectableList<TLink>, path: string): TLink | null {
    return branchTo(links, path)?.pop()?.link ?? null;
  },

  containsPath(links: SelectableList<TLink>, path: string): boolean {
    return branchTo(links, path) !== null;
  },

  /** Selects the link, and on each level above it the one that leads there. False, and no change, without it. */
  selectIndexBranchForPath(links: SelectableList<TLink>, path: string): boolean {
    const branch = branchTo(links, path);
    for (const { links, index } of branch ?? []) links.selectedIndex = index;
    return branch !== null;
  },
};

interface Step {
  readonly links: SelectableList<TLink>;
  readonly index: number;
  readonly link: TLink;
}

/** The links on the way, from the top. */
function branchTo(links: SelectableList<TLink>, path: string): Step[] | null {
  for (const [index, link] of [...links].entries()) {
    const below = link.path === path ? [] : link.childItems && branchTo(link.childItems, path);
    if (below) return [{ links, index, link }, ...below];
  }
  return null;
}
