import { expect, test, vi } from "vitest";
import { BrowserPrinter } from "zconsole/BrowserPrinter";
import { LogLevel } from "zconsole/Printer";

test("prints the resource and the reason of a failure, and no secrets", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => undefined);
  const print = (text: string) => {
    new BrowserPrinter().print(LogLevel.error, [text]);
    return String(log.mock.lastCall);
  };
  const told =
    "ServiceError [3001]\nURL: http://localhost:8081/xol/Items('1001')/Checkout\nPayment Rejected.";
  expect(print(told)).toBe(told);
  for (const [text, clean] of [
    ["/SmilFile?fileId='1'&Token=a", "/SmilFile•••"],
    ["Users('ada%40vantori.example') is ada@vantori.example", "Users('•••') is •••"],
    ["The PIN '1234' is wrong", "The •••' is wrong"],
    ["No card 4242 4242 4242 4242", "No card •••"],
    ["Expired: q1dX_r4tV-b7.eyJzdWIiOiJhZGEifQ.x9", "Expired: •••"],
    [`Unexpected token 'T', "Token=abc" is not valid JSON`, "Unexpected token 'T', •••"],
  ] as const)
    expect(print(text)).toBe(clean);
  log.mockRestore();
});
