import type { HttpLoader } from "zloader/HttpLoader";

/** Adds a token to a request. It has to be sent as a POST, which carries the method that it stands for. */
export function authorise<L extends HttpLoader<unknown>>(loader: L, token: string, method = "GET"): L {
  loader.headers.set("X-HTTP-Method-Override", method);
  loader.headers.set("Authorization", `Bearer ${token}`);
  return loader;
}
