import { createReadStream } from "node:fs";
import { stat } from "node:fs/promises";
import { createServer } from "node:http";
import { extname, join, normalize, resolve } from "node:path";
import { fileURLToPath } from "node:url";

const root = fileURLToPath(new URL("..", import.meta.url));

/** @type {Record<string, string>} */
const types = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".txt": "text/plain; charset=utf-8",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

/**
 * Serves a built folder: `/` the app in a device frame, `/phone/` and `/tablet/` the app alone,
 * `/toolkit/` the toolkit page.
 * @param {{ port?: number, dir?: string }} [options] port 0 takes a free one
 * @returns {Promise<{ url: string, port: number, close: () => Promise<void> }>}
 */
export async function serve({ port = 0, dir = "dist" } = {}) {
  const device = join(root, "device");
  const app = join(resolve(root, dir), "app");
  const toolkit = join(resolve(root, dir), "toolkit");

  /** Folders behind an address, the first that has the file wins. @type {[string, string[]][]} */
  const places = [
    ["/phone/", [join(device, "page"), app]],
    ["/tablet/", [join(device, "page"), app]],
    ["/toolkit/", [join(device, "toolkit"), toolkit, app]],
    ["/", [join(device, "frame")]],
  ];

  const server = createServer(async (request, response) => {
    const path = decode(request.url ?? "/");
    const [base, folders] = places.find(([base]) => path.startsWith(base)) ?? ["/", []];
    const name = normalize("/" + path.slice(base.length));
    for (const folder of folders) {
      const file = join(folder, name.endsWith("/") ? name + "index.html" : name);
      const found = await stat(file).catch(() => null);
      if (!found?.isFile()) continue;
      response.writeHead(200, {
        "Content-Type": types[extname(file)] ?? "application/octet-stream",
        "Content-Length": found.size,
        "Cache-Control": "no-cache",
      });
      if (request.method === "HEAD") response.end();
      else createReadStream(file).pipe(response);
      return;
    }
    response.writeHead(404, { "Content-Type": "text/plain" }).end("Not found");
  });

  await new Promise((done, failed) => server.once("error", failed).listen(port, () => done(null)));
  const address = server.address();
  const taken = typeof address === "object" && address ? address.port : port;
  return {
    url: `http://localhost:${taken}/`,
    port: taken,
    close: () =>
      new Promise((done) => {
        server.close(() => done());
        server.closeAllConnections();
      }),
  };
}

/** @param {string} url */
function decode(url) {
  try {
    return decodeURIComponent(new URL(url, "http://localhost").pathname);
  } catch {
    return "/";
  }
}
