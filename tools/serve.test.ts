import { spawnSync } from "node:child_process";
import { once } from "node:events";
import { createServer } from "node:net";
import { networkInterfaces } from "node:os";
import { expect, test } from "vitest";
import { serve } from "./serve.js";

const addresses = Object.values(networkInterfaces()).flatMap((found) => found?.map(({ address }) => address));

test.each(["127.0.0.1", "::1"].filter((host) => addresses.includes(host)))(
  "a port taken at %s is an error in one line",
  async (host) => {
    const other = createServer().listen(0, host);
    await once(other, "listening");
    const address = other.address();
    const port = typeof address === "object" && address ? address.port : 0;

    const { status, stdout, stderr } = spawnSync(process.execPath, ["tools/start.js"], {
      env: { ...process.env, PORT: String(port) },
      encoding: "utf8",
    });
    other.close();

    expect([status, stdout, stderr]).toEqual([
      1,
      "",
      `Port ${port} is taken. Another one: PORT=9000 npm start\n`,
    ]);
  },
);

test("serves the app's files and no others", async () => {
  const { url, close } = await serve({ dir: "." });
  const ask = async (path: string) => {
    const { status, headers } = await fetch(url + path, { redirect: "manual" });
    return [status, headers.get("location") ?? headers.get("content-type")];
  };
  const answers = await Promise.all(
    [
      "",
      "list/staff-picks?a=b",
      "phone",
      "phone/handset.js",
      "phone/..%2f..%2fpackage.json",
      "lost.js",
      "phone/%zz",
    ].map(ask),
  );
  close();
  expect(answers).toEqual([
    [200, "text/html; charset=utf-8"],
    [200, "text/html; charset=utf-8"],
    [302, "/phone/"],
    [200, "text/javascript; charset=utf-8"],
    [404, null],
    [404, null],
    [400, null],
  ]);
});
