/**
 * Puts the other values in where a text of the record names them: "https://${domain}/api". A name is replaced
 * once its own text names nothing more, so that texts which lead back to themselves stay as they are.
 */
export function replaceTokens(values: Record<string, unknown>): void {
  const names = Object.keys(values);
  const refers = (value: unknown, name: string): value is string =>
    typeof value === "string" && value.includes(token(name));
  const isSettled = (name: string) => !names.some((other) => refers(values[name], other));

  // No chain of names is longer than that. A record that names itself would go on for ever.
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
