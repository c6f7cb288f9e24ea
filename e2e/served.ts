import type { TestProject } from "vitest/node";
import { build } from "../tools/build.js";
import { host } from "../tools/host.js";

declare module "vitest" {
  export interface ProvidedContext {
    address: string;
    /** The back end's. */
    serviceUrl: string;
    /** The built folder. */
    folder: string;
  }
}

/** Builds the app once for all journeys and serves it, with its back end, at an address of its own. */
export default async function served(project: TestProject) {
  const dir = await build({ outDir: ".cache/journeys" });
  const server = await host({ dir });
  project.provide("address", server.url);
  project.provide("serviceUrl", server.serviceUrl);
  project.provide("folder", dir);
  return () => server.close();
}
