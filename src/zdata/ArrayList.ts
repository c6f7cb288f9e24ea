import { RangeException } from "zcore/exception/Exception";
import type { List } from "zdata/List";
import { ChangeLocation, CollectionEventType, ListEvent } from "zdata/ListEvent";
import { EventSignal } from "zsignal/EventSignal";

const { Add, Remove, Replace } = CollectionEventType;
const { Range, Indices } = ChangeLocation;

export class ArrayList<T> implements List<T> {
  readonly changed = new EventSignal<ListEvent>(this);
  eventsEnabled = true;

  /** Subclasses may leave holes in it. */
  protected readonly source: T[] = [];

  constructor(values: Iterable<T> = []) {
    this.source.push(...values);
  }

  get size(): number {
    return this.source.length;
  }

  get length(): number {
    return this.source.length;
  }

  get first(): T {
    return this.get(0);
  }

  get last(): T {
    return this.get(Math.max(0, this.size - 1));
  }

  [Symbol.iterator](): Iterator<T> {
    return this.source[Symbol.iterator]();
  }

  toArray(): T[] {
    return [...this];
  }

  toString(): string {
    return this.toArray().join(",");
  }

  get(index: number): T {
    this.check(index);
    return this.source[index]!;
  }

  contains(value: T): boolean {
    return this.indexOf(value) >= 0;
  }

  isEmpty(): boolean {
    return this.size === 0;
  }

  indexOf(value: T): number {
    return this.source.indexOf(value);
  }

  lastIndexOf(value: T): number {
    return this.source.lastIndexOf(value);
  }

  add(value: T): void {
    this.insert(this.size, value);
  }

  addAll(values: Iterable<T> | null): void {
    if (values) this.insertAll(this.size, values);
  }

  insert(index: number, value: T): void {
    this.check(index, this.size + 1);
    this.source.splice(index, 0, value);
    this.announce(Add([value]), Indices([index]));
  }

  insertAll(index: number, values: Iterable<T>): void {
    this.check(index, this.size + 1);
    const added = [...values];
    if (added.length === 0) return;
    this.source.splice(index, 0, ...added);
    this.announce(Add(added), Range(index, index + added.length));
  }

  set(index: number, value: T): T {
    const old = this.get(index);
    this.source[index] = value;
    this.announce(Replace([old]), Indices([index]));
    return old;
  }

  setAll(index: number, values: Iterable<T>): T[] {
    const added = [...values];
    const end = index + added.length;
    if (index < 0) throw RangeException.numeric(index, 0, this.size);
    if (end > this.size) throw RangeException.numeric(end, 0, this.size);
    const olds = added.map((value, i) => {
      const old = this.get(index + i);
      this.source[index + i] = value;
      return old;
    });
    if (olds.length > 0) this.announce(Replace(olds), Range(index, end));
    return olds;
  }

  remove(value: T): boolean {
    const index = this.indexOf(value);
    if (index >= 0) this.removeAt(index);
    return index >= 0;
  }

  removeAt(index: number): T {
    const old = this.get(index);
    this.source.splice(index, 1);
    this.announce(Remove([old]), Indices([index]));
    return old;
  }

  removeRange(start: number, end = this.size): T[] {
    this.check(start);
    const stop = Math.min(end < 0 ? this.size + end : end, this.size);
    if (stop <= start) return [];
    const removed = Array.from({ length: stop - start }, (_, i) => this.get(start + i));
    this.source.splice(start, stop - start);
    this.announce(Remove(removed), Range(start, stop));
    return removed;
  }

  removeAll(values: Iterable<T> | null): boolean {
    const unwanted = new Set(values ?? []);
    const indices: number[] = [];
    this.source.forEach((value, i) => unwanted.has(value) && indices.push(i));
    if (indices.length === 0) return false;
    const removed = indices.map((index) => this.source[index]!);
    for (const index of [...indices].reverse()) this.source.splice(index, 1);
    this.announce(Remove(removed), Indices(indices));
    return true;
  }

  clear(): void {
    if (this.isEmpty()) return;
    const removed = this.toArray();
    const size = this.size;
    this.source.length = 0;
    this.announce(Remove(removed), Range(0, size));
  }

  protected check(index: number, end = this.size): void {
    if (index < 0 || index >= end) throw RangeException.numeric(index, 0, this.size);
  }

  protected announce(type: CollectionEventType, location: ChangeLocation): void {
    if (this.eventsEnabled) this.changed.dispatch(new ListEvent(type, location));
  }
}
