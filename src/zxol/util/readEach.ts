import { Console } from "zconsole/Console";

/** Reads the records of a list, and leaves out those that can't be read. Fails if there is no list. */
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
