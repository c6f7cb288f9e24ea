import type { Node } from "zui/core/Node";

/** A base class that a mixin extends without knowing which one it is. */
export type Mixin<T> = abstract new (...args: any[]) => T;

/** A mapped type, so that a subclass may put its own `get` and `set` in a property's place. */
type Properties<T> = { -readonly [K in keyof T]: T[K] };

/**
 * Gives a node class observed properties: the table names them with their first values.
 *
 *     class Display extends observed(Node, { x: 0, left: null as number | null }) {}
 *
 * Each property has a place in the list of a node's values. All accessors are one function to the browser, which
 * reads a list by number several times as fast as an object by name.
 */
export function observed<B extends Mixin<Node>, T extends object>(
  Base: B,
  table: T,
): B & Mixin<Properties<T>> {
  abstract class Observed extends Base {}
  const prototype: Node = Observed.prototype;
  const names = [...prototype.propertyNames];
  const firstValues = [...prototype.firstValues];
  for (const [property, first] of Object.entries(table)) {
    const known = names.indexOf(property);
    const place = known < 0 ? names.length : known;
    names[place] = property;
    firstValues[place] = first;
    Object.defineProperty(prototype, property, {
      configurable: true,
      get(this: Node) {
        return this.values[place];
      },
      set(this: Node, value: unknown) {
        this.changeValue(place, value);
      },
    });
  }
  prototype.propertyNames = names;
  prototype.firstValues = firstValues;
  return Observed as never;
}

interface Hook<N, V> {
  /** Called at every write, while the node still holds the value from before. */
  before?: (node: N, value: V) => void;
  /** Called once the node holds another value. */
  after?: (node: N) => void;
}

/** Has a class answer the writes of one property at once. Called in its static block, the hook may use all members. */
export function hook<N extends Node, K extends string & keyof N>(
  { prototype }: { readonly prototype: N },
  property: K,
  { before, after }: Hook<N, N[K]>,
): void {
  const place = prototype.propertyNames.indexOf(property);
  const inherited = accessor(prototype, property);
  Object.defineProperty(prototype, property, {
    ...inherited,
    set(this: N, value: N[K]) {
      before?.(this, value);
      const old = this.values[place];
      inherited.set!.call(this, value);
      if (after && this.values[place] !== old) after(this);
    },
  });
}

function accessor(prototype: object, property: string): PropertyDescriptor {
  return (
    Object.getOwnPropertyDescriptor(prototype, property) ??
    accessor(Object.getPrototypeOf(prototype) as object, property)
  );
}
