import type { Class, Token } from "zcore/Type";

/**
 * A class's dependencies: for each field what it is asked for by, with a name where several rules
 * answer the same class.
 *
 *     static inject(): Injects<LoadPageCommand> {
 *       return { page: TPageRef, service: [ODataService, "CdnData"] };
 *     }
 */
export type Injects<T> = { [K in keyof T]?: Token<NonNullable<T[K]>> | [Token<NonNullable<T[K]>>, string] };

export interface Dependency {
  readonly field: string;
  readonly token: object;
  readonly name: string;
}

interface Injectee extends Class {
  inject?: () => Record<string, object | undefined>;
}

const described = new Map<Injectee, readonly Dependency[]>();

/** The fields of a class to fill: its own first, then those of its bases. */
export function dependenciesOf(type: Class): readonly Dependency[] {
  let all = described.get(type);
  if (!all) described.set(type, (all = describe(type)));
  return all;
}

function describe(type: Injectee): readonly Dependency[] {
  const own = Object.hasOwn(type, "inject") ? Object.entries(type.inject?.() ?? {}) : [];
  const declared = own.map(([field, ask]): Dependency => {
    if (!ask) throw new TypeError(`${type.name}.${field} asks for a class that is not there`);
    const [token, name] = Array.isArray(ask) ? (ask as [object, string]) : [ask, ""];
    return { field, token, name };
  });
  const base = Object.getPrototypeOf(type) as Injectee;
  if (base === Function.prototype) return declared;
  const fields = new Set(declared.map(({ field }) => field));
  return [...declared, ...dependenciesOf(base).filter(({ field }) => !fields.has(field))];
}
