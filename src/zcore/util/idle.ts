/** The page's first pictures and answers come before. */
const REST = 1000;

/** Does each step in an idle moment of its own, after what the one before has changed was written. */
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

/** For what nobody waits for yet: the page that has just opened has the device to itself first. */
export function whenAtRest(step: () => void): void {
  setTimeout(() => whenIdle(step), REST);
}
