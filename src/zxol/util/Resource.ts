import { App } from "store/api/App";

/** The app's own files. */
export const Resource = {
  /** The name of the environment, from the settings. */
  env: "",

  /** "nav.json" is kept as "nav_mobile.json", for both builds; a demo has pages of its own. */
  resolvePath(name: string): string {
    const [, stem, extension] = /^(.*)\.([^.]*)$/.exec(name) ?? ["", name, ""];
    const demo = Resource.env === "demo" && name.includes("pages.json") ? "_demo" : "";
    return `${App.baseUrl}${stem}${demo}_mobile.${extension}`;
  },
};
