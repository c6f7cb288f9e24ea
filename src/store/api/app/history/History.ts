import { HistoryEntry, type HistoryEntryState } from "store/api/app/history/HistoryEntry";
import { URI } from "zcore/net/URI";
import { Signal1 } from "zsignal/Signal";

/**
 * The pages that the user has visited, and the current one. To show another page, change the history: each change
 * is announced once, and the page follows.
 */
export abstract class History {
  readonly changed = new Signal1<History>();
  /** While false, nothing is announced. */
  eventsEnabled = true;

  abstract get length(): number;
  /** The current entry's index; -1 without an entry. */
  abstract get position(): number;

  /** Whether the history began with an entry for the address that the page was opened at. */
  abstract supportsRewriting(): boolean;
  abstract entryAt(index: number): HistoryEntry | null;

  /** Moves by so many entries; nothing happens where there is none. */
  abstract go(delta: number): void;
  /** Moves to the entry and forgets those after it. */
  abstract popTo(index: number): void;

  /** Makes the entry the newest and current one, and announces it. */
  protected abstract pushEntry(entry: HistoryEntry): void;
  protected abstract replaceCurrentEntry(entry: HistoryEntry): void;
  /** Forgets the entries after the current one. */
  protected abstract removeExcessEntries(): void;

  get entry(): HistoryEntry {
    return this.entryAt(this.position) ?? HistoryEntry.NULL;
  }

  back(): void {
    this.go(-1);
  }

  forward(): void {
    this.go(1);
  }

  push(url: string, title = "", data?: HistoryEntryState): void {
    this.removeExcessEntries();
    this.pushEntry(new HistoryEntry(this.position + 1, title, URI.parse(url), data));
  }

  /** Puts a changed copy in the current entry's place. What is not given stays as it is. */
  replace(data?: HistoryEntryState, title?: string, url?: string): void {
    this.silentReplace(data, title, url);
    this.dispatchChanged();
  }

  /** Replaces the current entry without an announcement. */
  silentReplace(data?: HistoryEntryState, title?: string, url?: string): void {
    const { entry } = this;
    if (entry === HistoryEntry.NULL)
      throw new Error("Attempting to replace history entry when no History is present");
    this.replaceCurrentEntry(
      new HistoryEntry(
        entry.id,
        title ?? entry.title,
        url === undefined ? entry.url.copy() : URI.parse(url),
        data ?? entry.state.data,
      ),
    );
  }

  /** Replaces the current page. Goes back instead if the new page lies there, so that Back won't show it twice. */
  giveWay(path: string): void {
    if (this.isBelow(path)) this.popTo(this.position - 1);
    else this.replace({}, undefined, path);
  }

  /** Whether Back would lead to this path. */
  isBelow(path: string): boolean {
    return this.entryAt(this.position - 1)?.url.path === path;
  }

  dispatchChanged(): void {
    if (this.eventsEnabled) this.changed.dispatch(this);
  }

  /** The first entry with exactly this path; -1 without one. */
  indexOfPath(path: string): number {
    for (let index = 0; index < this.length; index++)
      if (this.entryAt(index)?.url.path === path) return index;
    return -1;
  }

  /** Whether the current entry or one before it holds the page, screen or overlay. */
  leadsBackTo(shown: unknown): boolean {
    for (let index = this.position; index >= 0; index--) {
      const { page, screen, overlay } = this.entryAt(index)?.state.data ?? {};
      if (shown === page || shown === screen || shown === overlay) return true;
    }
    return false;
  }

  /** Moves to the first entry with this path; false when that is the current one, or there is none. */
  goToPath(path: string): boolean {
    const index = this.indexOfPath(path);
    if (index < 0 || index === this.position) return false;
    this.go(index - this.position);
    return true;
  }
}
