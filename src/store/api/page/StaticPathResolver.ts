/** Knows the page of an item, a person or an item's sub-page. */
export abstract class StaticPathResolver {
  /** Null where there is no such page. */
  abstract resolve(data: unknown): string | null;
}
