import { once } from "node:events";
import { readFile } from "node:fs/promises";
import { createServer } from "node:http";
import { extname, join, normalize, resolve } from "node:path";
import { fileURLToPath } from "node:url";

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

  return listen(port, (request, response) => {
    void answer(request.url ?? "")
      .catch((error) => ({ status: 400, headers: {}, body: String(error) }))
      .then(({ status = 200, headers, body }) => {
        response.writeHead(status, { "Cache-Control": "no-cache", ...headers }).end(body);
      });
  });
}

/**
 * Listens at both addresses that "localhost" stands for: at one alone, another program at the other
 * could be what the browser shows.
 * @param {number} port
 * @param {import("node:http").RequestListener} listener
 */
async function listen(port, listener) {
  /** @type {import("node:http").Server[]} */
  const servers = [];
  const close = () => {
    for (const server of servers) server.close().closeAllConnections();
  };
  for (const host of ["127.0.0.1", "::1"]) {
    const server = createServer(listener);
    try {
      await once(server.listen(port, host), "listening");
    } catch (error) {
      const { code } = /** @type {NodeJS.ErrnoException} */ (error);
      if (host === "::1" && code !== "EADDRINUSE") break; // a machine without IPv6
      close();
      throw error;
    }
    servers.push(server);
    port = /** @type {import("node:net").AddressInfo} */ (server.address()).port;
  }
  return { url: `http://localhost:${port}/`, port, close };
}
