/** A random id (version 4). */
export function genUuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
}

/** Every word with a capital first letter, the rest as it was. */
export function capitalize(text: string): string {
  return text.replace(/(^| )([^ ])/gu, (word) => word.toUpperCase());
}

/** Puts the values in the places of "{0}", "{1}" and so on. */
export function substitute(text: string, values: readonly unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (slot, index: string) =>
    index in values ? String(values[+index]) : slot,
  );
}

export function pluralize(word: string, count = 0, plural = `${word}s`): string {
  return count === 1 ? word : plural;
}

/** A number with its word: "1 Season", "3 Seasons". */
export function counted(count: number, word: string): string {
  return `${count} ${pluralize(word, count)}`;
}

/** Joins the texts that aren't empty. */
export function joinFilled(texts: Iterable<string | null | undefined>, separator: string): string {
  return [...texts].filter((text) => text).join(separator);
}

/** Removes the tags from a text. The result is to be shown as text, and is no safe markup. */
export function stripHTML(text: string): string {
  return text.replace(/<[^>]*>/g, "");
}

/** Replaces the few character references that texts of the service use. */
export function unescapeHTML(text: string): string {
  return text
    .replaceAll("&gt;", ">")
    .replaceAll("&lt;", "<")
    .replaceAll("&quot;", '"')
    .replace(/&#0*39;/g, "'")
    .replaceAll("&amp;", "&"); // last, so that nothing is read twice
}
