import type { TSearchItem } from "store/api/search/SearchQuery";

interface Found {
  readonly results: readonly TSearchItem[];
  readonly total: number;
}

/**
 * The search results for the beginnings of the term that is being typed. Where a beginning has found nothing, a longer
 * term can't find anything either.
 */
export class SearchResultsCache {
  private readonly found = new Map<string, Found>();
  private current = "";

  get(term: string): Found | null {
    const { found, current } = this;
    return found.get(term) ?? (this.isEmptyContinuation(term) ? found.get(current)! : null);
  }

  set(term: string, results: readonly TSearchItem[], total = 0): void {
    const { current } = this;
    const isRelated = term.includes(current) || current.includes(term);
    if (!isRelated || term.startsWith(current)) this.current = term;
    if (!isRelated) this.prune();
    this.found.set(term, { results, total });
  }

  clear(): void {
    this.found.clear();
    this.current = "";
  }

  /** Forgets all but the beginnings of the current term. */
  private prune(): void {
    for (const term of this.found.keys()) if (!this.current.startsWith(term)) this.found.delete(term);
  }

  private isEmptyContinuation(term: string): boolean {
    const { current, found } = this;
    return current !== "" && term.startsWith(current) && found.get(current)?.results.length === 0;
  }
}
