import type { List } from "../contract";
import type { Ask } from "./Ask";
import { filter, order, pathOf } from "./Filter";
import type { Kind } from "./Kind";

const METADATA = "#Vantori.Store";

/** Filters, sorts, pages and trims a list as the request's options say. */
export function list<T extends object>(ask: Ask, kind: Kind, records: readonly T[]): List<T> {
  const trim = trimmer<T>(ask, kind);
  const passed = records.filter(filter(ask.option("$filter"), kind));
  const sorted = sort(passed, ask.option("$orderby"), kind);
  const skip = ask.number("$skip") ?? 0;
  const page = sorted.slice(skip, skip + (ask.number("$top") ?? sorted.length));
  return {
    "odata.metadata": METADATA,
    ...(ask.option("$inlinecount") === "allpages" && { "odata.count": String(passed.length) }),
    value: page.map(trim),
  };
}

export function count(ask: Ask, kind: Kind, records: readonly object[]): number {
  return records.filter(filter(ask.option("$filter"), kind)).length;
}

export function record<T extends object>(ask: Ask, kind: Kind, value: T): T {
  return { "odata.metadata": METADATA, ...trimmer<T>(ask, kind)(value) };
}

export function plainList<T>(value: T[]): List<T> {
  return { "odata.metadata": METADATA, value };
}

function trimmer<T extends object>(ask: Ask, kind: Kind): (record: T) => T {
  return kind.trimmer(ask.option("$expand"), ask.option("$select"));
}

function sort<T extends object>(records: T[], by: string | undefined, kind: Kind): T[] {
  if (!by) return records;
  const rules = splitOutside(by).map((rule) => {
    const [, path = rule, direction] = /^(.*?)(?:\s+(asc|desc))?$/is.exec(rule.trim()) ?? [];
    return { value: pathOf(path, kind), sign: direction?.toLowerCase() === "desc" ? -1 : 1 };
  });
  return records
    .map((entry) => ({ entry, values: rules.map(({ value }) => value(entry)) }))
    .sort((a, b) => {
      for (const [index, { sign }] of rules.entries()) {
        const difference = order(a.values[index], b.values[index]) * sign;
        if (difference) return difference;
      }
      return 0;
    })
    .map(({ entry }) => entry);
}

/** Splits at commas that stand in no brackets: a cast has one of its own. */
function splitOutside(text: string): string[] {
  return text.match(/(?:\([^)]*\)|[^,(])+/g) ?? [];
}
