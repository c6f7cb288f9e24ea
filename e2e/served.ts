import type { TestProject } from "vitest/node";
import { build } from "../tools/build.js";
import { serve } from "../tools/serve.js";

declare module "vitest" {
  export interface ProvidedContext {
    address: string;
  }
}

/** Builds the app once for all journeys and serves it at an address of its own. */
export default async function served(project: TestProject) {
  const server = await serve({ dir: await build({ outDir: ".cache/journeys" }) });
  project.provide("address", server.url);
  return () => server.close();
}
