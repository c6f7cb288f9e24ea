import { isEnumValue } from "zcore/Enum";
import { TypeException } from "zcore/exception/Exception";

type Fields = Record<string, unknown>;

/** Names through which a file could reach what all objects share. */
const reserved = new Set(["__proto__", "constructor", "prototype"]);

/** A copy of the record and of the records inside it. */
export function copy<T extends object>(object: T): T {
  return merge<object, T>({}, object);
}

/**
 * Lays the fields of the source over the target, record by record; lists and single values are taken whole.
 * Without `overwrite` only fields that are null are filled. `copyNulls` concerns the outermost fields.
 */
export function merge<T extends object, S extends object>(
  target: T,
  source: S,
  overwrite = true,
  copyNulls = true,
): T & S {
  lay(target as Fields, source as Fields, overwrite, copyNulls, new Map());
  return target as T & S;
}

/** `under` holds the records that the current one lies in, each with its target: a circle ends there. */
function lay(
  target: Fields,
  source: Fields,
  overwrite: boolean,
  copyNulls: boolean,
  under: Map<Fields, Fields>,
) {
  under.set(source, target);
  for (const [name, value] of Object.entries(source)) {
    if (reserved.has(name)) continue;
    const current = target[name];
    if (!isRecord(value)) {
      const free = current == null || (overwrite && typeof current !== "function");
      if (free && (value != null || copyNulls)) target[name] = value;
    } else if (under.has(value)) {
      if (overwrite) target[name] = under.get(value);
    } else if (isRecord(current)) {
      lay(current, value, overwrite, true, under);
    } else if (overwrite) {
      const record: Fields = {};
      target[name] = record;
      lay(record, value, overwrite, true, under);
    }
  }
  under.delete(source);
}

/** Follows a dotted path of field names. */
export function resolve(object: unknown, path: string): unknown {
  return path.split(".").reduce((current, step) => {
    if (typeof current === "object" && current !== null && step in current) return (current as Fields)[step];
    throw new TypeException(`Field ${step} not found on object ${String(current)}`);
  }, object);
}

/** An object of named fields, with or without a class; no list, date, map or page element. */
function isRecord(value: unknown): value is Fields {
  return Object.prototype.toString.call(value) === "[object Object]" && !isEnumValue(value);
}
