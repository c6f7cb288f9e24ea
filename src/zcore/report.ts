/** Hands an error to the page's error handler, as if nobody had caught it, and goes on. */
export function report(error: unknown): void {
  if ("reportError" in globalThis) reportError(error);
  else
    setTimeout(() => {
      throw error;
    });
}
