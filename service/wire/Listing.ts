import type { List } from "../contract";
import type { Ask } from "./Ask";
import { filter, order, pathOf } from "./Filter";
import { Refusal } from "./Refusal";

const METADATA = "#Vantori.Store";

/** Filters, sorts, pages and trims a list as the request's options say. */
export function list<T extends object>(ask: Ask, records: readonly T[]): List<T> {
  const passed = records.filter(filter(ask.option("$filter")));
  const sorted = sort(passed, ask.option("$orderby"));
  const skip = ask.number("$skip") ?? 0;
  const page = sorted.slice(skip, skip + (ask.number("$top") ?? sorted.length));
  return {
    "odata.metadata": METADATA,
    ...(ask.option("$inlinecount") === "allpages" && { "odata.count": String(passed.length) }),
    value: page.map(trimmer<T>(ask.option("$select"))),
  };
}

export function count(ask: Ask, records: readonly object[]): number {
  return records.filter(filter(ask.option("$filter"))).length;
}

export function record<T extends object>(ask: Ask, value: T): T {
  return { "odata.metadata": METADATA, ...trimmer<T>(ask.option("$select"))(value) };
}

export function plainList<T>(value: T[]): List<T> {
  return { "odata.metadata": METADATA, value };
}

function sort<T extends object>(records: T[], by: string | undefined): T[] {
  if (!by) return records;
  const rules = splitOutside(by).map((rule) => {
    const [, path = rule, direction] = /^(.*?)(?:\s+(asc|desc))?$/is.exec(rule.trim()) ?? [];
    return { value: pathOf(path), sign: direction?.toLowerCase() === "desc" ? -1 : 1 };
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

type Tree = Map<string, Tree | null>;

/** `$select`: "Id,Images/Id,Item/Title". Metadata comes whole as soon as a part of it is asked for. */
function trimmer<T extends object>(select: string | undefined): (record: T) => T {
  if (!select) return (record) => record;
  const tree: Tree = new Map();
  for (const path of select.split(",")) {
    if (!/^\s*\w+(\/\w+)*\s*$/.test(path)) throw new Refusal(400, "106", `Can't select "${path}".`);
    let branch = tree;
    const steps = path.trim().split("/");
    for (const [index, step] of steps.entries()) {
      const known = branch.get(step);
      if (known === null) break;
      const whole = index === steps.length - 1 || step === "Metadata";
      const next: Tree | null = whole ? null : (known ?? new Map());
      branch.set(step, next);
      if (!next) break;
      branch = next;
    }
  }
  return (record) => trim(record, tree) as T;
}

function trim(value: unknown, tree: Tree): unknown {
  if (Array.isArray(value)) return value.map((entry) => trim(entry, tree));
  if (!value || typeof value !== "object") return value;
  const result: Record<string, unknown> = {};
  for (const [name, member] of Object.entries(value)) {
    const branch = tree.get(name);
    if (branch !== undefined) result[name] = branch ? trim(member, branch) : member;
  }
  return result;
}
