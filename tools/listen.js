import { once } from "node:events";
import { createServer } from "node:http";

/**
 * Listens at both addresses that "localhost" stands for: at one alone, another program at the other
 * could be what the browser shows.
 * @param {number} port
 * @param {import("node:http").RequestListener} listener
 */
export async function listen(port, listener) {
  /** @type {import("node:http").Server[]} */
  const servers = [];
  const close = () => {
    for (const server of servers) server.close().closeAllConnections();
  };
  for (const host of ["127.0.0.1", "::1"]) {
    const server = createServer(listener);
    server.keepAliveTimeout = 60_000;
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
  return { port, close };
}
