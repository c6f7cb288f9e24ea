import { type ErrorRecord, ODataError } from "odata/ODataError";

type Fields = Record<string, unknown>;

/** A list as the app reads it. */
export interface Results<T> {
  readonly results: readonly T[];
  /** How many there are in all, where that was asked for. Some services write it as a text. */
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
   * Fields that are null are missing: so the service writes what it has nothing to say about. Throws an `ODataError`
   * where the service has answered with one.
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

/** At every depth. What a list holds keeps its place. */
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
