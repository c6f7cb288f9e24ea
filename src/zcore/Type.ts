import type { EnumValue } from "zcore/Enum";

/** A class, abstract ones (which serve as interfaces) included. */
export type Class<T = unknown> = abstract new (...args: never[]) => T;

/** A class that can be made without arguments. */
export type Constructor<T = unknown> = new () => T;

/**
 * The token that a value is asked for by: its class, or `String`, `Number`, `Boolean`, `Array` and `Map` for texts,
 * numbers, flags, lists and maps. For the value of an enumeration it is the enumeration.
 */
export type Token<T> = T extends string
  ? StringConstructor
  : T extends number
    ? NumberConstructor
    : T extends boolean
      ? BooleanConstructor
      : T extends EnumValue
        ? { readonly [N in T["name"]]: unknown }
        : Class<T>;
