// Brings what a new machine lacks: the packages of package-lock.json, and a browser for the tests.
import { execFileSync, spawnSync } from "node:child_process";
import { accessSync, constants, existsSync, readFileSync } from "node:fs";
import { delimiter, join } from "node:path";

/**
 * @typedef {{ version?: string, optional?: boolean }} LockedPackage
 * @param {string} file
 * @returns {Record<string, LockedPackage>}
 */
const lockedPackages = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, "utf8")).packages : {});

/** Installs the packages, unless exactly those of package-lock.json are there. */
export function installPackages() {
  const found = lockedPackages("node_modules/.package-lock.json");
  const missing = Object.entries(lockedPackages("package-lock.json")).some(
    ([path, wanted]) => path && !wanted.optional && found[path]?.version !== wanted.version,
  );
  if (!missing) return;
  console.log("Installing packages ...");
  execFileSync("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"], {
    stdio: ["ignore", "inherit", "inherit"],
    shell: process.platform === "win32",
  });
}

/** The browser that tests, journeys and benchmarks drive: the setting CHROMIUM, else the first on the path, or "". */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? "").split(delimiter);
  const files = ["chromium", "chromium-browser", "google-chrome"].flatMap((name) =>
    folders.map((folder) => join(folder, name)),
  );
  return files.find(isExecutable) ?? "";
}

/** @param {string} file */
function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** Installs the browser where that is allowed. False, with a word on what to do, where there is none then. */
export function installBrowser() {
  if (!findBrowser() && process.getuid?.() === 0 && existsSync("/usr/bin/apt-get")) {
    console.log("Installing chromium ...");
    const install = "apt-get update -qq && apt-get install -yqq chromium fonts-liberation";
    spawnSync("sh", ["-c", `(${install}) >/dev/null`], {
      stdio: ["ignore", "inherit", "inherit"],
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    });
  }
  if (findBrowser()) return true;
  console.error(
    "The tests need a browser: install chromium and fonts-liberation, or set CHROMIUM to its path.",
  );
  return false;
}
