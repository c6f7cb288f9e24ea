/**
 * Replaces the names in a record's texts, as in "https://${domain}/api", by the record's values. A value is put in
 * once its own names are replaced, so texts that name each other in a circle stay as they are.
 */
export function replaceTokens(values: Record<string, unknown>): void {
  const names = Object.keys(values);
  const refers = (value: unknown, name: string): value is string =>
    typeof value === "string" && value.includes(token(name));
  const isSettled = (name: string) => !names.some((other) => refers(values[name], other));

  // A chain of names is no longer than their number. Without this limit, a text that names itself would never end.
  let replaced = true;
  for (let pass = 0; replaced && pass < names.length; pass++) {
    replaced = false;
    for (const name of names)
      for (const other of names) {
        const text = values[name];
        if (!refers(text, other) || !isSettled(other)) continue;
        const value = values[other];
        values[name] = text
          .split(token(other))
          .join(typeof value === "string" ? value : JSON.stringify(value));
        replaced = true;
      }
  }
}

const token = (name: string) => `\${${name}}`;
