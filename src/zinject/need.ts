import type { Class } from "zcore/Type";

/** Stands in a field until the injector puts there what it asks for. */
export class Dependency {
  constructor(
    readonly token: object,
    readonly name: string,
    readonly required: boolean,
  ) {}
}

/**
 * Says in a field what its object needs, by the class; for texts, numbers, flags and lists by `String`, `Number`,
 * `Boolean` and `Array<Film>`. Where several answer to one class, a name tells them apart:
 *
 *     private readonly page = need(TPageRef);
 *     private readonly service = need(ODataService, "CdnData");
 *
 * It is there from `init` on: no constructor may use it.
 */
export function need<T>(token: Class<T>, name = ""): Plain<T> {
  return new Dependency(token, name, true) as Plain<T>;
}

/** Like `need`, for a value that may be missing. The field is null then. */
export function maybe<T>(token: Class<T>, name = ""): Plain<T> | null {
  return new Dependency(token, name, false) as Plain<T>;
}

/** The type of the injected value: `String` stands for plain texts, not for `String` objects. */
type Plain<T> =
  T extends InstanceType<typeof String>
    ? string
    : T extends InstanceType<typeof Number>
      ? number
      : T extends InstanceType<typeof Boolean>
        ? boolean
        : T;
