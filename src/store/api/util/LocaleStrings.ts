import strings from "store/api/util/strings.json";

let texts = byKey(strings);

/** The texts of the interface. Letter case in keys doesn't matter. */
export const LocaleStrings = {
  /** "" for a key without a text. */
  get(key: string): string {
    return texts.get(key.toLowerCase()) ?? "";
  },

  set strings(table: Readonly<Record<string, string>>) {
    texts = byKey(table);
  },
};

function byKey(table: Readonly<Record<string, string>>): ReadonlyMap<string, string> {
  return new Map(Object.entries(table).map(([key, text]) => [key.toLowerCase(), text]));
}
