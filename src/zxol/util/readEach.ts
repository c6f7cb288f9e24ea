import { Console } from "zconsole/Console";

/**
 * Reads the records of a list. One that can't be read is left out, and takes none of the others with it. An answer
 * without the list itself is no answer.
 */
export function readEach<T, R>(records: readonly T[], read: (record: T) => R): R[] {
  const results: R[] = [];
  for (const record of records) {
    try {
      results.push(read(record));
    } catch (thrown) {
      Console.warn(thrown);
    }
  }
  return results;
}
