import type { LogLevel, Printer } from "zconsole/Printer";

/** The query of an address, an e-mail, a PIN, a card, a token, and the piece of an answer that a parser quotes. */
const secrets = [
  /\?\S+/g,
  /[^\s'"(/]+(@|%40)[^\s'")/]+/g,
  /\bPIN\D{0,9}\d+/gi,
  /\d([ -]?\d){11,}/g,
  /(?=[\w.-]*\d)[\w.-]{24,}/g,
  /".*" is not valid JSON/gs,
];

/** Prints to the browser's console, and blacks out secrets. */
export class BrowserPrinter implements Printer {
  print({ name }: LogLevel, values: readonly unknown[]): void {
    const text = values.map(String).join(", ");
    console[name](secrets.reduce((clean, secret) => clean.replace(secret, "•••"), text));
  }
}
