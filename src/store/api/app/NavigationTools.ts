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

  /** Selects the link with the path, and the links above it. Returns false, and changes nothing, if there is none. */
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

/** The links that lead to the path, from the top down. */
function branchTo(links: SelectableList<TLink>, path: string): Step[] | null {
  for (const [index, link] of [...links].entries()) {
    const below = link.path === path ? [] : link.childItems && branchTo(link.childItems, path);
    if (below) return [{ links, index, link }, ...below];
  }
  return null;
}
