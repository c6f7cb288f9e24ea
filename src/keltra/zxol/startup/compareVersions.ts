/** 1 where the first is newer, -1 where the second is. Of "1.4" and "1.4.0" the longer one is. */
export function compareVersions(a: string, b: string): number {
  const [left, right] = [numbersOf(a), numbersOf(b)];
  const i = left.findIndex((part, i) => part !== right[i]);
  if (i < 0) return left.length < right.length ? -1 : 0;
  return i >= right.length || left[i]! > right[i]! ? 1 : -1;
}

const numbersOf = (version: string) => version.split(".").map((part) => parseInt(part, 10) || 0);
