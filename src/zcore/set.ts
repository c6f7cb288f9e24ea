/** Gives an object several values at once, and hands it back. Unknown names and other types are errors. */
export function set<T extends object>(target: T, values: Partial<T>): T {
  return Object.assign(target, values);
}
