import { expect, test } from "vitest";
import { Console } from "zconsole/Console";
import { PrinterBase, type ConsoleColor } from "zconsole/Printer";

class Lines extends PrinterBase {
  readonly lines: string[] = [];

  protected printLine(color: ConsoleColor, text: string) {
    this.lines.push(`${color.name}|${text}`);
  }
}

test("a line tells its place once, and groups stand further in", () => {
  const printer = new Lines();
  const position = { className: "a.B", methodName: "c", lineNumber: 12 };
  Console.addPrinter(printer);
  Console.log("one", position);
  Console.group("two");
  Console.error("three\nfour", 5, position);
  Console.warn("six", position);
  Console.groupEnd();
  Console.removePrinter(printer);
  Console.log("unheard");
  expect(printer.lines).toEqual([
    "none|@ a.B.c",
    "white|  12 one",
    "white|     two",
    "none|@ a.B.c",
    "red|  12   three\n       four, 5",
    "yellow|       six",
  ]);
});
