/** Milliseconds that a new page has for its first pictures and answers. */
const REST = 1000;

/** Does each step in an idle moment of its own, so that the changes of the step before are written first. */
export function whenIdle(...steps: readonly (() => void)[]): void {
  const [step, ...others] = steps;
  if (!step) return;
  const next = () => {
    step();
    whenIdle(...others);
  };
  if ("requestIdleCallback" in window) requestIdleCallback(next);
  else setTimeout(next);
}

/** Does a step that isn't urgent. Before that, the page that has just opened has the device to itself. */
export function whenAtRest(step: () => void): void {
  setTimeout(() => whenIdle(step), REST);
}
