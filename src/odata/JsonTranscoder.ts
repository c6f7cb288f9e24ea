import { type ErrorRecord, ODataError } from "odata/ODataError";

type Fields = Record<string, unknown>;

/** A list as the app reads it. */
export interface Results<T> {
  readonly results: readonly T[];
  /** The length of the whole list, where it was asked for. Some services write it as a text. */
  readonly __count?: number | string;
}

/** The app's names for what the service wraps its answers in. */
const names = new Map([
  ["odata.metadata", "__metadata"],
  ["odata.count", "__count"],
  ["value", "results"],
  ["validation.errors", "validationErrors"],
]);

const ERROR = "odata.error";

/** Writes what is sent to a service, and reads what it answers. */
export class JsonTranscoder {
  readonly format = "json";
  readonly mediaType = "application/json";

  /** Fields that are null are left out. */
  encode(payload: object): string {
    return JSON.stringify(payload, function (this: unknown, _name, value: unknown) {
      return value === null && !Array.isArray(this) ? undefined : value;
    });
  }

  /**
   * Reads an answer. Null fields are removed, since the service has no value for them. Throws an `ODataError` where
   * the answer is an error.
   */
  decode(text: string): unknown {
    const value = parse(text);
    removeUnusedFields(value);
    if (!isRecord(value)) return value;
    if (ERROR in value) throw new ODataError(rename(value[ERROR] as Fields) as unknown as ErrorRecord);
    return "odata.metadata" in value ? rename(value) : value;
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    // A service that fails half-way through an answer puts the error behind what it has sent.
    const start = text.lastIndexOf(`{"${ERROR}":`);
    if (start < 0) throw error;
    return JSON.parse(text.slice(start));
  }
}

/** Removes null fields at every depth. Null entries of a list stay, so that the others keep their places. */
function removeUnusedFields(value: unknown): void {
  if (Array.isArray(value)) value.forEach(removeUnusedFields);
  else if (isRecord(value))
    for (const name in value)
      if (value[name] === null) Reflect.deleteProperty(value, name);
      else removeUnusedFields(value[name]);
}

function rename(record: Fields): Fields {
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [names.get(name) ?? name, value]));
}

function isRecord(value: unknown): value is Fields {
  return typeof value === "object" && value !== null;
}
