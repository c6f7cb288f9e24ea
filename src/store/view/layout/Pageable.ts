/** A layout that can be scrolled sideways by whole cells. */
export interface Pageable {
  /** Where to scroll for the page on the left of `from`, by default of the current place; null at the start. */
  pageLeft(from?: number): number | null;
  /** Where to scroll for the page on the right of `from`; null at the end. */
  pageRight(from?: number): number | null;
}
