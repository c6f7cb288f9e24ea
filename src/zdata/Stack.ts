import { Exception, RangeException } from "zcore/exception/Exception";
import type { Collection } from "zdata/List";
import { CollectionEventType } from "zdata/ListEvent";
import { Event, EventSignal } from "zsignal/EventSignal";

export class EmptyStackException extends Exception {}

const { Add, Remove } = CollectionEventType;

/** Values on top of each other; the bottom is at depth 0. */
export class Stack<T> implements Collection<T> {
  readonly changed = new EventSignal<Event<CollectionEventType>>(this);
  eventsEnabled = true;

  private readonly source: T[];

  constructor(values: Iterable<T> = []) {
    this.source = [...values];
  }

  get size(): number {
    return this.source.length;
  }

  [Symbol.iterator](): Iterator<T> {
    return this.source[Symbol.iterator]();
  }

  toArray(): T[] {
    return [...this.source];
  }

  toString(): string {
    return this.source.join(",");
  }

  contains(value: T): boolean {
    return this.source.includes(value);
  }

  isEmpty(): boolean {
    return this.size === 0;
  }

  /** The depth of the topmost place that holds the value, -1 for none. */
  depthOf(value: T): number {
    return this.source.lastIndexOf(value);
  }

  peek(): T {
    this.checkFilled();
    return this.source[this.size - 1]!;
  }

  push(value: T): void {
    this.pushAll([value]);
  }

  pushAll(values: Iterable<T> | null): void {
    const added = [...(values ?? [])];
    if (added.length === 0) return;
    this.source.push(...added);
    this.announce(Add(added));
  }

  add(value: T): void {
    this.push(value);
  }

  addAll(values: Iterable<T> | null): void {
    this.pushAll(values);
  }

  /** Puts the value at that depth, in place of all values there and above. */
  pushAtDepth(depth: number, value: T): void {
    this.checkDepth(depth);
    this.cut(depth);
    this.push(value);
  }

  /** Puts the value directly on the existing one, in place of all values above that. */
  pushAtValue(existing: T, value: T): void {
    const depth = this.depthOf(existing);
    this.checkDepth(depth);
    this.cut(depth + 1);
    this.push(value);
  }

  pop(): T {
    const top = this.peek();
    this.cut(this.size - 1);
    return top;
  }

  popToValue(value: T): void {
    this.popToDepth(this.depthOf(value));
  }

  /** Removes what lies above that depth. */
  popToDepth(depth: number): void {
    this.checkFilled();
    this.checkDepth(depth);
    this.cut(depth + 1);
  }

  /** Removes the value, the topmost one where it is there several times. */
  remove(value: T): boolean {
    const depth = this.depthOf(value);
    if (depth < 0) return false;
    this.source.splice(depth, 1);
    this.announce(Remove([value]));
    return true;
  }

  removeAll(values: Iterable<T> | null): boolean {
    const unwanted = new Set(values ?? []);
    const removed = this.source.filter((value) => unwanted.has(value));
    if (removed.length === 0) return false;
    this.source.splice(0, this.size, ...this.source.filter((value) => !unwanted.has(value)));
    this.announce(Remove(removed));
    return true;
  }

  clear(): void {
    this.cut(0);
  }

  private cut(depth: number): void {
    const removed = this.source.splice(depth);
    if (removed.length > 0) this.announce(Remove(removed));
  }

  private checkFilled(): void {
    if (this.isEmpty()) throw new EmptyStackException();
  }

  private checkDepth(depth: number): void {
    if (depth < 0 || depth >= this.size) throw RangeException.numeric(depth, 0, this.size);
  }

  private announce(type: CollectionEventType): void {
    if (this.eventsEnabled) this.changed.dispatchType(type);
  }
}
