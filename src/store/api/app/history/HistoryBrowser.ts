import { History } from "store/api/app/history/History";
import { HistoryEntry } from "store/api/app/history/HistoryEntry";
import { URI } from "zcore/net/URI";

type Platform = Pick<Window, "history" | "location" | "document" | "addEventListener">;

/**
 * A history that the browser shows: its address and its Back button follow the store. Used where the app
 * has an address of its own. A move completes later, when the browser reports it.
 */
export class HistoryBrowser extends History {
  private readonly entries = new Map<number, HistoryEntry>();
  private trimming = false;

  constructor(private readonly platform: Platform = window) {
    super();
    platform.addEventListener("popstate", (event) => {
      // An entry without a state comes from a link to a place in the page, not from the app.
      if (event.state !== null) this.moved();
    });
    this.adoptEntry();
  }

  /** The browser's count, which begins before the store's first entry. */
  get length(): number {
    return this.platform.history.length;
  }

  get position(): number {
    return Number(this.platform.history.state) || 0;
  }

  supportsRewriting(): boolean {
    return true;
  }

  entryAt(index: number): HistoryEntry | null {
    return this.entries.get(index) ?? null;
  }

  go(delta: number): void {
    if (delta !== 0) this.platform.history.go(delta);
  }

  popTo(index: number): void {
    this.trimming = true;
    if (index === this.position) this.moved();
    else this.go(index - this.position);
  }

  override silentReplace(...changes: Parameters<History["silentReplace"]>): void {
    super.silentReplace(...changes);
    this.updateTitle();
  }

  override dispatchChanged(): void {
    this.updateTitle();
    super.dispatchChanged();
  }

  protected pushEntry(entry: HistoryEntry): void {
    this.entries.set(entry.id, entry);
    this.platform.history.pushState(String(entry.id), entry.title, entry.url.toString());
    this.dispatchChanged();
  }

  protected replaceCurrentEntry(entry: HistoryEntry): void {
    this.entries.set(entry.id, entry);
    this.platform.history.replaceState(String(entry.id), entry.title, entry.url.toString());
  }

  protected removeExcessEntries(): void {
    for (const [id, entry] of this.entries) {
      if (id <= this.position) continue;
      entry.clearState();
      this.entries.delete(id);
    }
  }

  /** Makes an entry for a position that only the browser knows, as after the app was opened or reloaded there. */
  private adoptEntry(): void {
    const { location, document } = this.platform;
    this.replaceCurrentEntry(new HistoryEntry(this.position, document.title, URI.parse(location.href), {}));
  }

  private moved(): void {
    if (!this.entries.has(this.position)) this.adoptEntry();
    if (this.trimming) this.removeExcessEntries();
    this.trimming = false;
    this.dispatchChanged();
  }

  private updateTitle(): void {
    if (this.entry.title) this.platform.document.title = this.entry.title;
  }
}
