import { TEntity } from "app/model/TEntity";

/** One value by which a category can be narrowed. */
export class TFilter extends TEntity {
  /** The default filter of a group that has none. */
  static readonly NULL: TFilter = new TFilter();

  /** Set by the group that holds the filter. */
  changed: ((filter: TFilter) => void) | null = null;

  constructor(
    native: unknown = null,
    id = "",
    title = "",
    private on = false,
  ) {
    super(native, id, title);
  }

  get label(): string {
    return this.title;
  }

  get active(): boolean {
    return this.on;
  }

  set active(active: boolean) {
    if (active === this.on) return;
    this.on = active;
    this.changed?.(this);
  }

  clone(): TFilter {
    return this.like(new TFilter(this.native, this.id, this.title, this.on));
  }

  override toString(): string {
    return this.id;
  }

  protected like<F extends TFilter>(clone: F): F {
    clone.changed = this.changed;
    return clone;
  }
}

/** A value by which a category can be sorted, in either direction. */
export class TSortFilter extends TFilter {
  private ascending: boolean;

  constructor(
    native: unknown = null,
    id = "",
    title = "",
    readonly defaultOrderAscending = true,
    active = false,
  ) {
    super(native, id, title, active);
    this.ascending = defaultOrderAscending;
  }

  get orderAscending(): boolean {
    return this.ascending;
  }

  set orderAscending(ascending: boolean) {
    if (ascending === this.ascending) return;
    this.ascending = ascending;
    this.changed?.(this);
  }

  /** Starts in the default direction. */
  override clone(): TSortFilter {
    const { native, id, title, defaultOrderAscending, active } = this;
    return this.like(new TSortFilter(native, id, title, defaultOrderAscending, active));
  }
}
