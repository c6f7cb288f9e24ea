// `npm test`: installs what is missing, then runs every check, every test and every journey.
import { checks } from "./check.js";
import { installBrowser, installPackages } from "./install.js";
import { runSteps } from "./steps.js";

installPackages();
if (!installBrowser()) process.exit(1);

const first = await runSteps([...checks, { name: "unused code", command: "knip" }]);
const journeys = await runSteps([
  {
    name: "journeys",
    command:
      "vitest run --project=journeys --reporter=default --reporter=json --outputFile.json=.cache/journeys.json",
    report: ".cache/journeys.json",
  },
]);

const failed = first.failed + journeys.failed;
console.log(`${first.passed + journeys.passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
