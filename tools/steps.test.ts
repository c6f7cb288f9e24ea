import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { runSteps } from "./steps.js";

test("names a test that passes only the second time, with what failed", async () => {
  const folder = mkdtempSync(join(tmpdir(), "steps-"));
  const report = join(folder, "report.json");
  const log = vi.spyOn(console, "log").mockImplementation(() => undefined);
  writeFileSync(
    join(folder, "door.test.js"),
    `let tries = 0;
    test("opens", () => expect(++tries).toBe(2));
    test("closes", () => {});`,
  );
  try {
    const command = `vitest run --globals --retry=1 --root=${folder} --reporter=json --outputFile=${report}`;
    expect(await runSteps([{ name: "tests", command, report }])).toEqual({ passed: 2, failed: 0 });
    expect(log.mock.calls.join("\n")).toMatch(/^ok .*\n.*second time: opens .*\n.*expected 1 to be 2/);
  } finally {
    log.mockRestore();
    rmSync(folder, { recursive: true });
  }
});
