/** Reads parameters written as "name:value"; the value may hold more colons. */
export function createPageParameters(texts: readonly string[] | null | undefined): Map<string, string> {
  return new Map(
    (texts ?? []).map((text) => {
      const [name] = text.split(":", 1) as [string];
      return [name, text.slice(name.length + 1)];
    }),
  );
}
