import { NotFoundException, RangeException } from "zcore/exception/Exception";
import { ArrayList } from "zdata/ArrayList";
import type { List } from "zdata/List";
import type { ListEvent } from "zdata/ListEvent";
import type { EventSignal } from "zsignal/EventSignal";
import { Signal1 } from "zsignal/Signal";

/** The priority of the list's own listener: it corrects the selection before others hear of a change. */
const FIRST = 1000;

/**
 * A list with a selected position. What is added or removed in front of it does not shift it; -1 stands for the
 * selection of an empty list.
 */
export class SelectableList<T> implements List<T> {
  readonly selectionChanged = new Signal1<SelectableList<T>>();
  previousSelectedIndex = -1;

  private selection: number;

  constructor(
    readonly source: List<T> = new ArrayList(),
    selectedIndex = 0,
  ) {
    this.selection = source.isEmpty() ? -1 : this.checked(selectedIndex);
    source.changed.addWithPriority(() => {
      this.settle();
    }, FIRST);
  }

  get selectedIndex(): number {
    return this.selection;
  }

  set selectedIndex(index: number) {
    if (this.checked(index) === this.selection) return;
    this.previousSelectedIndex = this.selection;
    this.selection = index;
    if (this.eventsEnabled) this.selectionChanged.dispatch(this);
  }

  get selectedItem(): T {
    return this.get(this.selection);
  }

  set selectedItem(item: T) {
    const index = this.indexOf(item);
    if (index < 0) throw new NotFoundException(`Value was not found in List: ${String(item)}`);
    this.selectedIndex = index;
  }

  get changed(): EventSignal<ListEvent> {
    return this.source.changed;
  }

  get eventsEnabled(): boolean {
    return this.source.eventsEnabled;
  }

  set eventsEnabled(enabled: boolean) {
    this.source.eventsEnabled = enabled;
  }

  get size(): number {
    return this.source.size;
  }

  get length(): number {
    return this.source.length;
  }

  get first(): T {
    return this.source.first;
  }

  get last(): T {
    return this.source.last;
  }

  [Symbol.iterator](): Iterator<T> {
    return this.source[Symbol.iterator]();
  }

  toArray(): T[] {
    return this.source.toArray();
  }

  toString(): string {
    return this.toArray().join(",");
  }

  get(index: number): T {
    return this.source.get(index);
  }

  contains(value: T): boolean {
    return this.source.contains(value);
  }

  isEmpty(): boolean {
    return this.source.isEmpty();
  }

  indexOf(value: T): number {
    return this.source.indexOf(value);
  }

  lastIndexOf(value: T): number {
    return this.source.lastIndexOf(value);
  }

  set(index: number, value: T): T {
    return this.source.set(index, value);
  }

  setAll(index: number, values: Iterable<T>): T[] {
    return this.source.setAll(index, values);
  }

  add(value: T): void {
    this.source.add(value);
    this.settle();
  }

  addAll(values: Iterable<T> | null): void {
    this.source.addAll(values);
    this.settle();
  }

  insert(index: number, value: T): void {
    this.source.insert(index, value);
    this.settle();
  }

  insertAll(index: number, values: Iterable<T>): void {
    this.source.insertAll(index, values);
    this.settle();
  }

  clear(): void {
    this.source.clear();
    this.settle();
  }

  remove(value: T): boolean {
    return this.afterRemoval(this.source.remove(value));
  }

  removeAt(index: number): T {
    return this.afterRemoval(this.source.removeAt(index));
  }

  removeRange(start: number, end?: number): T[] {
    return this.afterRemoval(this.source.removeRange(start, end));
  }

  removeAll(values: Iterable<T> | null): boolean {
    return this.afterRemoval(this.source.removeAll(values));
  }

  /** Selects the first value where none was selected, and nothing in an empty list. */
  private settle(): void {
    if (this.isEmpty()) this.selectedIndex = -1;
    else if (this.selection < 0) this.selectedIndex = 0;
  }

  /** Moves a selection past the end to the last value, and hands on what the removal has answered. */
  private afterRemoval<R>(answer: R): R {
    if (this.selection >= this.size) this.selectedIndex = this.size - 1;
    return answer;
  }

  private checked(index: number): number {
    const allowed = this.isEmpty() ? index === -1 : index >= 0 && index < this.size;
    if (!allowed) throw RangeException.numeric(index, 0, this.size);
    return index;
  }
}
