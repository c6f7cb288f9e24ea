/** The parameters that the page was opened with. */
export const parameters: ReadonlyMap<string, string> = decodeQueryString(location.search);

/** Keys are taken as they are, values decoded. A later value replaces an earlier one of the same key. */
export function decodeQueryString(text: string | null): Map<string, string> {
  const query = text?.replace(/^\?/, "");
  if (!query) return new Map();
  return new Map(
    query.split("&").map((pair) => {
      const [key] = pair.split("=", 1) as [string];
      return [key, decode(pair.slice(key.length + 1).replace(/\+/g, " "))];
    }),
  );
}

/** "" without parameters, else with its leading "?". */
export function encodeQueryString(values: ReadonlyMap<string, unknown> | null): string {
  if (!values?.size) return "";
  return `?${Array.from(values, ([key, value]) => `${key}=${encodeURIComponent(String(value))}`).join("&")}`;
}

/** Decodes a text, or gives it back as it is where it isn't encoded. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text; // a lone "%", as in "100%"
  }
}
