import { readFile } from "node:fs/promises";
import { extname, join, normalize, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { listen } from "./listen.js";

const root = fileURLToPath(new URL("..", import.meta.url));
const device = join(root, "device");

/** @type {Record<string, string>} */
const types = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

/**
 * Serves a built folder: `/` the app in a device's frame, `/phone/` and `/tablet/` the app alone,
 * `/toolkit/` the toolkit page. Any other path is one inside the app, which the frame opens it with.
 * @param {object} [options]
 * @param {number} [options.port] 0 takes a free one
 * @param {string} [options.dir] what `build` has filled
 * @param {(place: string) => object} [options.settings] by place, laid over config.live.json
 * @param {() => Promise<unknown>} [options.ready] what every page waits for
 */
export async function serve({ port = 0, dir = "dist", settings, ready } = {}) {
  const app = join(resolve(root, dir), "app");
  const toolkit = join(resolve(root, dir), "toolkit");
  const framePage = join(device, "frame", "index.html");

  /** The folders behind an address: the first that has the file gives it. */
  const places = new Map([
    ["phone", [app, device]],
    ["tablet", [app, device]],
    ["toolkit", [toolkit, join(device, "toolkit"), app]],
    ["", [join(device, "frame")]],
  ]);

  /**
   * @param {string} address
   * @returns {Promise<{ status?: number, headers?: Record<string, string>, body?: Buffer | string }>}
   */
  async function answer(address) {
    const { pathname } = new URL(`http://localhost${address}`);
    if (pathname.endsWith("/")) await ready?.();
    if (pathname !== "/" && places.has(pathname.slice(1)))
      return { status: 302, headers: { Location: `${pathname}/` } };
    const [, place = "", rest = ""] = /^\/(?:(phone|tablet|toolkit)\/)?(.*)/.exec(pathname) ?? [];
    // Normalised from the root, no path leads out of a folder.
    const name = normalize(`/${decodeURIComponent(rest) || "index.html"}`);
    for (const folder of places.get(place) ?? []) {
      const body = await readFile(join(folder, name)).catch(() => null);
      if (!body) continue;
      const headers = { "Content-Type": types[extname(name)] ?? "application/octet-stream" };
      if (rest !== "config.live.json" || !settings) return { headers, body };
      return { headers, body: JSON.stringify({ ...JSON.parse(String(body)), ...settings(place) }) };
    }
    if (!place && !extname(name))
      return { headers: { "Content-Type": types[".html"] ?? "" }, body: await readFile(framePage) };
    return { status: 404, body: "Not found" };
  }

  const server = await listen(port, (request, response) => {
    void answer(request.url ?? "")
      .catch((error) => ({ status: 400, headers: {}, body: String(error) }))
      .then(({ status = 200, headers, body }) => {
        response.writeHead(status, { "Cache-Control": "no-cache", ...headers }).end(body);
      });
  });
  return { url: `http://localhost:${server.port}/`, ...server };
}
