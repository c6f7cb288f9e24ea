import type { DeviceType } from "../contract";
import { refused, Refusal } from "./Refusal";

export type Json = null | boolean | number | string | Json[] | { [name: string]: Json };

/** A request as it was received. */
export interface Envelope {
  method: string;
  /** Path and query as sent. */
  address: string;
  headers: Record<string, string | string[] | undefined>;
  body: string;
}

/** The parts of a request's address. */
export interface Target {
  /** Resource and query, behind the service's base. */
  resource: string;
  /** "tablet" where the address names it; else the browser's name tells. */
  device: string | undefined;
  /** Where the service itself stands, for addresses that lead back to it. */
  home: string;
  /** Where the app lives. */
  appOrigin: string;
}

const SEGMENT = /^([$\w]+)(?:\((.*)\))?$/s;

/** One request to the data service, taken apart. */
export class Ask {
  /** The verb that the request stands for: its method, or the one that a header names. */
  readonly verb: string;
  /** Whether a header names the verb. */
  readonly overridden: boolean;
  /** "Items()/ChildItems" for `Items('m-1')/ChildItems`. */
  readonly pattern: string;
  readonly keys: string[] = [];
  readonly options = new Map<string, string>();
  readonly body: Record<string, Json>;
  readonly bearer: string | undefined;
  readonly device: DeviceType;
  readonly home: string;
  readonly appOrigin: string;

  constructor(
    readonly envelope: Envelope,
    { resource, device, home, appOrigin }: Target,
  ) {
    this.home = home;
    this.appOrigin = appOrigin;
    const [path = "", ...query] = resource.split("?");
    this.pattern = path
      .split("/")
      .filter(Boolean)
      .map((segment) => this.readSegment(decode(segment)))
      .join("/");
    for (const option of query.join("?").split("&")) {
      const at = option.indexOf("=");
      if (option)
        this.options.set(at < 0 ? option : option.slice(0, at), at < 0 ? "" : decode(option.slice(at + 1)));
    }
    const override = this.header("x-http-method-override");
    this.overridden = override !== undefined;
    this.verb = (override ?? envelope.method).toUpperCase();
    this.bearer = this.header("authorization")?.match(/^Bearer (.+)$/)?.[1];
    this.device = /tablet|ipad/i.test(device ?? this.header("user-agent") ?? "") ? "tablet" : "mobile";
    this.body = readBody(envelope.body);
  }

  get resource(): string {
    return `${this.verb} ${this.pattern}`;
  }

  /** The path as a person would write it, keys included. */
  get path(): string {
    let key = 0;
    return this.pattern.replace(/\(\)/g, () => `('${this.keys[key++]}')`);
  }

  key(index = 0): string {
    return this.keys[index] ?? "";
  }

  option(name: string): string | undefined {
    return this.options.get(name);
  }

  /** An option whose value stands between apostrophes. */
  literal(name: string): string | undefined {
    const value = this.options.get(name);
    if (value !== undefined && !/^'.*'$/s.test(value)) {
      throw new Refusal(400, "103", `${name} has to stand between apostrophes.`);
    }
    return value === undefined ? undefined : unquote(value);
  }

  number(name: string): number | undefined {
    const value = this.options.get(name);
    if (value === undefined) return undefined;
    const number = Number(value);
    if (!value || !Number.isInteger(number) || number < 0)
      throw new Refusal(400, "101", `${name} is no whole number.`);
    return number;
  }

  text(field: string): string | undefined {
    const value = this.body[field];
    return typeof value === "string" ? value : undefined;
  }

  /** These fields of the body, each of which must hold a text. */
  need<Field extends string>(...fields: Field[]): Record<Field, string> {
    const missing = fields.filter((field) => !this.text(field)?.trim());
    if (missing.length)
      throw refused.invalid(...missing.map((Property) => ({ Property, Rule: "IsRequired" as const })));
    return Object.fromEntries(fields.map((field) => [field, this.text(field)])) as Record<Field, string>;
  }

  private readSegment(segment: string): string {
    const [, name = segment, key] = SEGMENT.exec(segment) ?? [];
    if (key === undefined) return name;
    this.keys.push(unquote(key));
    return `${name}()`;
  }

  private header(name: string): string | undefined {
    const value = this.envelope.headers[name];
    return Array.isArray(value) ? value[0] : value;
  }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text.replace(/\+/g, " "));
  } catch {
    throw new Refusal(400, "102", "The address is not encoded properly.");
  }
}

function unquote(text: string): string {
  const inner = /^'(.*)'$/s.exec(text)?.[1];
  if (inner === undefined) return text;
  if (inner.replace(/''/g, "").includes("'"))
    throw new Refusal(400, "103", "An apostrophe stands alone in a key.");
  return inner.replace(/''/g, "'");
}

export function readBody(text: string): Record<string, Json> {
  if (!text.trim()) return {};
  let value: Json;
  try {
    value = JSON.parse(text) as Json;
  } catch {
    throw new Refusal(400, "104", "The body is not JSON.");
  }
  if (!value || typeof value !== "object" || Array.isArray(value))
    throw new Refusal(400, "104", "The body is no record.");
  return value;
}
