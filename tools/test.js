// `npm test`: installs what is missing, then runs every check, every test and every journey.
import { checks } from "./check.js";
import { installBrowser, installPackages } from "./install.js";
import { runSteps } from "./steps.js";

installPackages();
if (!installBrowser()) process.exit(1);

const { passed, failed } = await runSteps([
  ...checks,
  {
    name: "journeys",
    command:
      "vitest run --project=journeys --reporter=default --reporter=json --outputFile.json=.cache/journeys.json",
    report: ".cache/journeys.json",
  },
]);

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
