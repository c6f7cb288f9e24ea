import type { TestProject } from "vitest/node";
import { startService } from "../../service";

declare module "vitest" {
  export interface ProvidedContext {
    serviceUrl: string;
  }
}

/** Starts the back end for all tests of the service client; each takes a world of its own in it. */
export default async function served(project: TestProject) {
  const service = await startService({ port: 0, appOrigin: "*" });
  project.provide("serviceUrl", service.url);
  return () => service.close();
}
