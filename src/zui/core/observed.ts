import { stored, type Node } from "zui/core/Node";

type Mixin<T> = abstract new (...args: any[]) => T;

/** A mapped type, so that a subclass may put its own `get` and `set` in a property's place. */
type Properties<T> = { -readonly [K in keyof T]: T[K] };

/**
 * Gives a node class observed properties: the table names them with their first values.
 *
 *     class Display extends observed(Node, { x: 0, left: null as number | null }) {}
 *
 * The first values stand on the prototype: an instance holds only what was changed.
 */
export function observed<B extends Mixin<Node>, T extends object>(
  Base: B,
  table: T,
): B & Mixin<Properties<T>> {
  abstract class Observed extends Base {}
  const prototype = Observed.prototype as unknown as Record<string, unknown>;
  for (const [property, first] of Object.entries(table)) {
    const key = stored(property);
    prototype[key] = first;
    Object.defineProperty(prototype, property, {
      configurable: true,
      get(this: Record<string, unknown>) {
        return this[key];
      },
      set(this: Node, value: unknown) {
        this.changeValue(property, value, key);
      },
    });
  }
  return Observed as never;
}
