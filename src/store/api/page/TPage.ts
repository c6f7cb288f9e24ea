import { TEntity } from "app/model/TEntity";
import { PageRealm, PageType } from "store/api/page/PageType";
import type { TPageEntry } from "store/api/page/TPageEntry";
import type { URI } from "zcore/net/URI";
import { SelectableList } from "zdata/SelectableList";
import { Signal0 } from "zsignal/Signal";

/** A page of the store, as the service describes it. */
export class TPage extends TEntity {
  /** Stands for a page that doesn't exist. */
  static readonly NULL = new TPage();

  /** In the order in which they are shown. */
  readonly entries = new SelectableList<TPageEntry>();
  type: PageType = PageType.Unknown;
  loaded = false;
  realm: PageRealm = PageRealm.Unknown;
  displayTitle = false;
  /** Announces the parent, which may be found only after this page has shown. */
  readonly parentFound = new Signal0();
  /** The address that the page was opened at. */
  url: URI | null = null;

  private parentPage: TPage | null = null;

  /** The page of categories that this one is a part of. */
  get parent(): TPage | null {
    return this.parentPage;
  }

  set parent(parent: TPage | null) {
    this.parentPage = parent;
    if (parent) this.parentFound.dispatch();
  }

  [Symbol.iterator](): Iterator<TPageEntry> {
    return this.entries[Symbol.iterator]();
  }

  add(entry: TPageEntry): void {
    this.entries.add(entry);
  }
}
