import { RangeException } from "zcore/exception/Exception";
import { ArrayList } from "zdata/ArrayList";
import { ChangeLocation, CollectionEventType } from "zdata/ListEvent";

/**
 * A list of a declared size of which only some positions hold a value, as pages of it arrive. The others read
 * as the default value; iterating, searching and `toArray` pass them by.
 */
export class VirtualList<T> extends ArrayList<T> {
  constructor(
    public defaultValue: T,
    values: Iterable<T> = [],
  ) {
    super(values);
  }

  override *[Symbol.iterator](): Iterator<T> {
    for (const index of this.sortedIndices()) yield this.source[index]!;
  }

  override get(index: number): T {
    this.check(index);
    return index in this.source ? this.source[index]! : this.defaultValue;
  }

  /** The positions that hold a value, ascending. */
  sortedIndices(): number[] {
    const indices: number[] = [];
    this.source.forEach((_, index) => indices.push(index));
    return indices;
  }

  resize(size: number): void {
    const old = this.size;
    if (size < 0) throw RangeException.numeric(size, 0, old);
    const dropped = this.sortedIndices().filter((index) => index >= size);
    const values = dropped.map((index) => this.source[index]!);
    this.source.length = size;
    if (size < old) this.announce(CollectionEventType.Remove(values), ChangeLocation.Range(size, old));
    if (size > old) this.announce(CollectionEventType.Add([]), ChangeLocation.Range(old, size));
  }
}
