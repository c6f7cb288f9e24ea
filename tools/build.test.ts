import { readdirSync, readFileSync } from "node:fs";
import { parse } from "acorn";
import { expect, test } from "vitest";

// The page shell says on an old browser that it is too old, so that browser must be able to read it.
const scripts = readdirSync("www", { recursive: true, encoding: "utf8" }).filter((file) =>
  file.endsWith(".js"),
);
test.each(scripts)("any browser can read www/%s", (file) => {
  expect(parse(readFileSync(`www/${file}`, "utf8"), { ecmaVersion: 5 }).type).toBe("Program");
});
