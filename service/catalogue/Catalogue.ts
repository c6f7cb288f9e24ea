import type { Item, SearchTerm } from "../contract";
import type { Sheet } from "../pictures/compose";

/** Everything that can be browsed, as it stands today. */
export class Catalogue {
  /** All titles but those of "One-Minute Windows", which only their own list shows. */
  readonly items: Item[];
  private readonly byId = new Map<string, Item>();
  private readonly children = new Map<string, Item[]>();
  private terms: SearchTerm[] | undefined;
  private minutes: Item[] | undefined;

  constructor(
    items: Item[],
    /** What the picture of each title shows, by its id. */
    private readonly sheets: Map<string, Sheet>,
    private readonly now: number,
    private readonly makeMinute: (id: string) => { item: Item; sheet: Sheet } | undefined,
    private readonly makeMinutes: () => Item[],
  ) {
    this.items = items;
    for (const item of items) {
      this.byId.set(item.Id, item);
      if (item.ParentId === undefined) continue;
      const siblings = this.children.get(item.ParentId);
      if (siblings) siblings.push(item);
      else this.children.set(item.ParentId, [item]);
    }
  }

  item(id: string): Item | undefined {
    return this.byId.get(id) ?? this.makeMinute(id)?.item;
  }

  sheet(id: string): Sheet | undefined {
    return this.sheets.get(id) ?? this.makeMinute(id)?.sheet;
  }

  childrenOf(id: string): Item[] {
    return (this.children.get(id) ?? []).filter(
      ({ ItemType }) => ItemType === "season" || ItemType === "episode",
    );
  }

  windows(): Item[] {
    return (this.minutes ??= this.makeMinutes());
  }

  readonly isSimulcast = ({ Badges }: Item): boolean => Badges?.includes("Simulcast") ?? false;

  /** Whether a film or show leaves within the week. */
  readonly endingSoon = (item: Item): boolean => {
    const week = this.now + 7 * 24 * 60 * 60 * 1000;
    return isTitle(item) && (item.Offers ?? []).some(({ End }) => Date.parse(End) <= week);
  };

  /** What can be searched for: titles, and people with the number of titles that they are in. */
  searchTerms(): SearchTerm[] {
    return (this.terms ??= [...this.titleTerms(), ...this.peopleTerms()]);
  }

  private titleTerms(): SearchTerm[] {
    const episodes = countEach(
      this.items.map(({ ItemType, Metadata }) => (ItemType === "episode" ? Metadata?.ShowId : undefined)),
    );
    return this.items.filter(isTitle).map((item) => {
      const { Id, Title, ItemType, CreatedDate, Ratings, Metadata } = item;
      return {
        TermType: ItemType,
        Term: Title,
        ItemId: Id,
        CreatedDate,
        ...(Ratings && { Ratings }),
        ...(Metadata?.ReleaseYear && { ReleaseYear: Metadata.ReleaseYear }),
        Relevance: Math.round((item.AverageUserRating ?? 0) * 10),
        ResultCount: episodes.get(Id) ?? 1,
      };
    });
  }

  private peopleTerms(): SearchTerm[] {
    const names = this.items
      .filter(isTitle)
      .flatMap(({ Metadata }) => [...new Set(Metadata?.Credits?.map(({ Name }) => Name))]);
    return Array.from(countEach(names), ([Term, ResultCount]) => {
      return { TermType: "credit", Term, Relevance: ResultCount, ResultCount };
    });
  }
}

type Title = Item & { ItemType: "movie" | "show" };

/** Whether an item is a film or a show, and no part of one. */
export const isTitle = (item: Item): item is Title => item.ItemType === "movie" || item.ItemType === "show";

/** How often each value occurs. */
export function countEach<T>(values: Iterable<T>): Map<T, number> {
  const counts = new Map<T, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  return counts;
}
