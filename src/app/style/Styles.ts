/** Filled in by the build tool. */
declare const BUILD_DPI: number | undefined;

/** How many pixels a design pixel takes. */
const DPI = (typeof BUILD_DPI !== "undefined" && BUILD_DPI) || 1;

/** A size of the design, in whole pixels of the screen. Halves go up. */
export function dp(size: number, density = DPI): number {
  return Math.round(size * density);
}
