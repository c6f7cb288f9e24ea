import { StateEntity, type ViewState } from "app/model/StateEntity";
import { URI } from "zcore/net/URI";

/** What the app remembers of a page, so that going back shows it as it was left. */
export interface HistoryEntryState {
  context?: unknown;
  /** The paths of pages that have redirected to this one. */
  passed?: readonly string[];
  /** The page that was shown. */
  page?: unknown;
  /** The item that was shown while its page was on the way. */
  item?: unknown;
  /** The screen, or else the overlay, that showed the page. */
  screen?: unknown;
  overlay?: unknown;
}

/** A place in the store that the user has been to. */
export class HistoryEntry extends StateEntity<number> {
  /** Stands for no entry; compared by identity. */
  static readonly NULL = new HistoryEntry(-1, "NULL ENTRY", URI.parse(""));

  declare readonly state: ViewState & { data?: HistoryEntryState };

  constructor(
    id: number,
    title: string,
    readonly url: URI,
    data?: HistoryEntryState,
  ) {
    super(id, title);
    if (data) this.state.data = data;
  }

  /** Whether both lead to the same page. An address without a host is one of this app. */
  equals(address: URI | string): boolean {
    const other = address instanceof URI ? address : URI.parse(address);
    const { url } = this;
    if (url.host && other.host) return url.equals(other);
    return url.path === other.path && url.query === other.query && url.fragment === other.fragment;
  }

  override toString(): string {
    return this.url.toString();
  }
}
