// `npm start`: installs what is missing, builds the app and serves it with its back end. Whatever changes in
// src/ or www/ is built again: reload the page to see it.
import { watch } from "node:fs";
import { installPackages } from "./install.js";

installPackages();
const { build } = await import("./build.js");
const { host } = await import("./host.js");

let building = Promise.resolve();
const rebuild = () => {
  building = building.then(async () => {
    await build().catch((error) => console.error(error.message));
  });
};

try {
  const { url } = await host({ port: Number(process.env.PORT ?? 8080), ready: () => building });
  rebuild();
  await building;
  console.log(`Vantori is at ${url}`);
} catch (error) {
  const { code, port, message } = /** @type {NodeJS.ErrnoException & { port?: number }} */ (error);
  console.error(code === "EADDRINUSE" ? `Port ${port} is taken. Another one: PORT=9000 npm start` : message);
  process.exit(1);
}

/** @type {NodeJS.Timeout | undefined} */
let timer;
for (const folder of ["src", "www"]) {
  watch(folder, { recursive: true }, () => {
    clearTimeout(timer);
    timer = setTimeout(rebuild, 50);
  });
}
