import type { TPageRef } from "store/api/page/TPageRef";

/** Every page that the store knows. A page comes before those below it, and so is found first. */
export class Sitemap {
  /** The root of the tree. */
  home: TPageRef | null = null;
  private pages = new Map<string, TPageRef>();

  [Symbol.iterator](): Iterator<TPageRef> {
    return this.pages.values();
  }

  add(page: TPageRef): void {
    this.pages.set(page.id, page);
    if (!page.parent) this.home = page;
  }

  clear(): void {
    this.pages.clear();
  }

  exists(id: string): boolean {
    return this.pages.has(id);
  }

  pageWithId(id: string): TPageRef | null {
    return this.pages.get(id) ?? null;
  }

  pageWithPath(path: string): TPageRef | null {
    for (const page of this) if (page.pathRegex?.test(path)) return page;
    return null;
  }
}
