// `npm run bench`: how quick the toolkit is, beside the same page elements made by hand.
import { fileURLToPath } from "node:url";
import { installBrowser, installPackages } from "./install.js";

installPackages();
if (!installBrowser()) process.exit(1);

const { runnerImport } = await import("vite");
/** @type {{ module: typeof import("../bench/index") }} */
const { module } = await runnerImport(fileURLToPath(new URL("../bench/index.ts", import.meta.url)));
await module.run();
