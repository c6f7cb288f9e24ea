import type { Position, Printer } from "zconsole/Printer";
import { LogLevel } from "zconsole/Printer";

/** Logs to the printers it was given. Only a development build has one: a log of the packaged app could tell secrets. */
export class Console {
  private static readonly printers = new Set<Printer>();
  private static indent = 0;

  static addPrinter(printer: Printer): void {
    Console.printers.add(printer);
  }

  static removePrinter(printer: Printer): void {
    Console.printers.delete(printer);
  }

  static log(message: unknown, position?: Position): void {
    Console.print(LogLevel.log, [message], position);
  }

  static info(message: unknown, position?: Position): void {
    Console.print(LogLevel.info, [message], position);
  }

  static debug(message: unknown, position?: Position): void {
    Console.print(LogLevel.debug, [message], position);
  }

  static warn(message: unknown, position?: Position): void {
    Console.print(LogLevel.warn, [message], position);
  }

  static error(message: unknown, value?: unknown, position?: Position): void {
    Console.print(LogLevel.error, value === undefined ? [message] : [message, value], position);
  }

  /** Prints a title, and what follows further in, until `groupEnd`. */
  static group(title: string): void {
    Console.log(title);
    Console.indent++;
  }

  static groupEnd(): void {
    Console.indent = Math.max(0, Console.indent - 1);
  }

  private static print(level: LogLevel, values: readonly unknown[], position?: Position): void {
    for (const printer of Console.printers) printer.print(level, values, Console.indent, position);
  }
}
