// The back end alone: `PORT=8081 node tools/service.js`
import { fileURLToPath } from "node:url";
import { runnerImport } from "vite";

const { PORT = "8081", APP_ORIGIN = "*" } = process.env;
const source = fileURLToPath(new URL("../service/index.ts", import.meta.url));

/** @type {{ module: typeof import("../service/index") }} */
const { module } = await runnerImport(source);
try {
  const { url } = await module.startService({ port: Number(PORT), appOrigin: APP_ORIGIN });
  console.log(`The back end answers at ${url}/`);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
