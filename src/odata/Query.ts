import { decodeQueryString } from "zcore/util/QueryStrings";

/**
 * What is asked of a data service: the path of a resource, and options.
 *
 *     Query.on(entity("Items", id)).about("ChildItems").select("id, images.id").parameter("device", type)
 *
 * gives "/Items('m-1')/ChildItems?$select=Id,Images/Id&device=mobile". An option keeps the place at which it was
 * set first. Ids and texts from outside go in through `entity` and `quote`, so that they stay what they are.
 */
export class Query {
  private readonly segments: string[] = [];
  private readonly options = new Map<string, string>();
  /** Whether the service must carry out the request only once. */
  single = false;

  /** Begins with the name of a set or an operation, or with an `entity`. */
  static on(resource: string): Query {
    return new Query().about(resource);
  }

  static fromURI(uri: string): Query {
    const [path] = uri.split("?", 1) as [string];
    const query = new Query();
    query.segments.push(
      ...path
        .replace(/^http[^/]*\/\/[^/]*/, "")
        .split("/")
        .filter(Boolean),
    );
    for (const [name, value] of decodeQueryString(uri.slice(path.length))) query.parameter(name, value);
    return query;
  }

  /** Adds a property of the resource, or an operation on it, to the path. */
  about(resource: string): this {
    this.segments.push(resource);
    return this;
  }

  /** Asks for the number of entries. */
  count(): this {
    return this.about("$count");
  }

  /** Asks for the bare value, as text. */
  value(): this {
    return this.about("$value");
  }

  /** Takes an expression as the service reads it. */
  filter(expression: string): this {
    return this.parameter("$filter", expression);
  }

  expand(names: string): this {
    return this.parameter("$expand", formatNames(names));
  }

  /** Takes the names of fields as the app writes them: "id, images.id". */
  select(names: string): this {
    return this.parameter("$select", formatNames(names));
  }

  /** Sorts by these fields, upwards unless the last name has "desc" behind it. */
  orderBy(names: string): this {
    return this.parameter("$orderby", formatNames(names) + (/(^| )(asc|desc)$/i.test(names) ? "" : " asc"));
  }

  /** Limits the number of entries; 0 for no limit. */
  top(count: number): this {
    return count > 0 ? this.parameter("$top", count) : this;
  }

  skip(count: number): this {
    return count > 0 ? this.parameter("$skip", count) : this;
  }

  format(format: string): this {
    return this.parameter("$format", format);
  }

  /** Has the list come with the number of all entries, whatever `top` says. */
  inlineCount(wanted = true): this {
    return this.parameter("$inlinecount", wanted ? "allpages" : "none");
  }

  /** Has the service carry out the request once, however often it is sent: each try has its time (see `Tries`). */
  once(): this {
    this.single = true;
    return this;
  }

  /** Sets any other option. The service's own begin with "$"; one without a value is written as its name alone. */
  parameter(name: string, value: string | number = ""): this {
    this.options.set(name, String(value));
    return this;
  }

  toString(): string {
    const options = Array.from(this.options, ([name, value]) => name + (value && `=${encode(name, value)}`));
    return (
      this.segments.map((segment) => `/${segment}`).join("") + (options.length ? `?${options.join("&")}` : "")
    );
  }
}

/** Names an entry of a set by its key: Items('O''Hara'). */
export function entity(set: string, key: string): string {
  return `${set}(${encodeURIComponent(quote(key))})`;
}

/** Writes a text as a value in an expression: `Title eq ${quote(title)}`. */
export function quote(text: string): string {
  return `'${text.replace(/'/g, "''")}'`;
}

/** "id, images.id" becomes "Id,Images/Id". */
function formatNames(names: string): string {
  return names
    .trim()
    .replace(/(^|\s*[,.])\s*(\S)/g, (_, mark: string, first: string) => mark.trim() + first.toUpperCase())
    .replace(/\./g, "/");
}

/** Encodes only what would end an expression early, so that it stays readable. The browser encodes the rest. */
function encode(name: string, value: string): string {
  return name.startsWith("$")
    ? value.replace(/[%&#+\p{Cc}]/gu, encodeURIComponent)
    : encodeURIComponent(value);
}
