import type { HttpLoader } from "zloader/HttpLoader";

/**
 * Lets a request speak for whoever holds the token. It has to be sent as a POST, whatever it does: the method that
 * it stands for travels with it.
 */
export function authorise<L extends HttpLoader<unknown>>(loader: L, token: string, method = "GET"): L {
  loader.headers.set("X-HTTP-Method-Override", method);
  loader.headers.set("Authorization", `Bearer ${token}`);
  return loader;
}
