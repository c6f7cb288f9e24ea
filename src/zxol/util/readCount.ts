/** Reads the service's answer to a count. */
export function readCount(text: unknown): number {
  const count = Number.parseInt(String(text), 10);
  if (!(count >= 0)) throw new Error(`"${String(text)}" is no count`);
  return count;
}
