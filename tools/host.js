import { fileURLToPath } from "node:url";
import { runnerImport } from "vite";
import { serve } from "./serve.js";

const service = fileURLToPath(new URL("../service/index.ts", import.meta.url));

/**
 * Serves a built folder together with the back end. That has a port of its own, the next one: the app
 * speaks to another origin, as in life.
 * @param {object} [options]
 * @param {number} [options.port] 0 takes free ones
 * @param {string} [options.dir] what `build` has filled
 * @param {() => Promise<unknown>} [options.ready] what every page waits for
 */
export async function host({ port = 0, dir, ready } = {}) {
  /** @type {{ module: typeof import("../service/index") }} */
  const { module } = await runnerImport(service);
  let backEndUrl = "";
  const app = await serve({ port, dir, ready, settings });
  const { origin } = new URL(app.url);

  /** The app's settings at a place, without analytics: nobody who tries the app is measured. @param {string} place */
  function settings(place) {
    const device = place === "tablet" ? "tablet" : "mobile";
    return { ...module.serviceSettings(backEndUrl, origin, device), gaToken: "" };
  }

  try {
    const backEnd = await module.startService({ port: port && port + 1, appOrigin: origin });
    backEndUrl = backEnd.url;
    return {
      url: app.url,
      serviceUrl: backEnd.url,
      close: () => {
        app.close();
        backEnd.close();
      },
    };
  } catch (error) {
    app.close();
    throw error;
  }
}
