import { parseSync, Visitor } from "vite";

/** What the browser calls by itself. */
const CALLED = ["handleEvent", "then", "toJSON", "toString", "valueOf"];

/**
 * Leaves out of a script the methods and getters that nothing in it names: the toolkit offers more than an app uses,
 * and a bundler drops whole classes only.
 * @returns {import("vite").Plugin}
 */
export function namedMembers() {
  return {
    name: "named-members",
    renderChunk: (code) => ({ code: keepNamed(code), map: null }),
  };
}

/**
 * What goes becomes blanks, so that the source map holds.
 * @param {string} code
 */
export function keepNamed(code) {
  /** @type {{ name: string, start: number }[]} */
  const words = [];
  /** @type {{ name: string, start: number, end: number }[]} */
  const members = [];
  /** @param {string} text @param {number} start */
  const read = (text, start) => {
    for (const name of text.match(/[\w$]+/g) ?? []) words.push({ name, start });
  };
  new Visitor({
    Identifier: ({ name, start }) => void words.push({ name, start }),
    Literal: ({ value, start }) => read(String(value), start),
    TemplateElement: ({ value, start }) => read(value.raw, start),
    MethodDefinition({ key, kind, computed, start, end }) {
      if (key.type === "Identifier" && !computed && (kind === "method" || kind === "get"))
        members.push({ name: key.name, start, end });
    },
  }).visit(parseSync("script.js", code).program);

  const counts = new Map(CALLED.map((name) => [name, 1]));
  for (const { name } of words) counts.set(name, (counts.get(name) ?? 0) + 1);
  /** @type {typeof members} */
  const gone = [];
  for (;;) {
    const unnamed = members.filter(({ name }) => counts.get(name) === 1);
    if (unnamed.length === 0) break;
    gone.push(...unnamed);
    // Others may have been named in them alone.
    for (const { name, start } of words)
      if (unnamed.some((member) => start >= member.start && start < member.end))
        counts.set(name, (counts.get(name) ?? 0) - 1);
  }
  let kept = "";
  for (const { start, end } of gone.sort((a, b) => a.start - b.start)) {
    if (end <= kept.length) continue; // it lay in another
    kept += code.slice(kept.length, start) + code.slice(start, end).replace(/\S/g, " ");
  }
  return kept + code.slice(kept.length);
}
