import type { TestProject } from "vitest/node";
import { build } from "../tools/build.js";
import { host } from "../tools/host.js";

declare module "vitest" {
  export interface ProvidedContext {
    address: string;
  }
}

/** Builds the app once for all journeys and serves it, with its back end, at an address of its own. */
export default async function served(project: TestProject) {
  const server = await host({ dir: await build({ outDir: ".cache/journeys" }) });
  project.provide("address", server.url);
  return () => server.close();
}
