import { History } from "store/api/app/history/History";
import type { HistoryEntry } from "store/api/app/history/HistoryEntry";

/** A history that lives as long as the app. */
export class HistoryNative extends History {
  private readonly entries: HistoryEntry[] = [];
  private current = -1;

  get length(): number {
    return this.entries.length;
  }

  get position(): number {
    return this.current;
  }

  supportsRewriting(): boolean {
    return false;
  }

  entryAt(index: number): HistoryEntry | null {
    return this.entries[index] ?? null;
  }

  go(delta: number): void {
    const target = this.current + delta;
    if (delta === 0 || !this.entries[target]) return;
    this.current = target;
    this.dispatchChanged();
  }

  popTo(index: number): void {
    if (!this.entries[index]) return;
    this.current = index;
    this.removeExcessEntries();
    this.dispatchChanged();
  }

  protected pushEntry(entry: HistoryEntry): void {
    this.current = this.entries.push(entry) - 1;
    this.dispatchChanged();
  }

  protected replaceCurrentEntry(entry: HistoryEntry): void {
    this.entries[this.current] = entry;
  }

  protected removeExcessEntries(): void {
    for (const entry of this.entries.splice(this.current + 1)) entry.clearState();
  }
}
