import { parseSync, Visitor } from "vite";

/**
 * Leaves of every `forBuild({ phone: ..., tablet: ... })` what the build itself uses, so that views of the other
 * stay out of its script. The rest becomes blanks: all that stays keeps its place, and so the source map holds.
 * @param {"mobile" | "tablet"} variant
 * @returns {import("vite").Plugin}
 */
export function ownColumn(variant) {
  const column = variant === "tablet" ? "tablet" : "phone";
  return {
    name: "own-column",
    transform(code, id) {
      if (!code.includes("forBuild({")) return null;
      /** @param {number} start @param {number} end */
      const blank = (start, end) => {
        code = code.slice(0, start) + code.slice(start, end).replace(/\S/g, " ") + code.slice(end);
      };
      new Visitor({
        CallExpression({ callee, arguments: [columns], end }) {
          if (callee.type !== "Identifier" || callee.name !== "forBuild") return;
          if (columns?.type !== "ObjectExpression") return;
          for (const property of columns.properties) {
            if (property.type !== "Property" || property.key.type !== "Identifier") return;
            if (property.key.name !== column) continue;
            blank(callee.start, callee.end);
            blank(columns.start, property.value.start);
            blank(property.value.end, end - 1);
          }
        },
      }).visit(parseSync(id, code).program);
      return { code, map: null };
    },
  };
}
