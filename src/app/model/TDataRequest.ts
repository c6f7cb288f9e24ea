import { Entity } from "app/model/Entity";

/** Asks for one page of something. */
export class TDataRequest<T = unknown> extends Entity<string> {
  static readonly DEFAULT_PAGE_SIZE = 20;

  /** What the request is about: the category to fill, or the search. */
  data: T | null = null;
  /** Load even what has been loaded. */
  force = false;

  constructor(
    id = "",
    public page = 0,
    public pageSize = 0,
    public sortBy: string | null = null,
  ) {
    super(id);
  }
}
