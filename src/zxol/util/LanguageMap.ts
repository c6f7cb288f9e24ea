const names = new Map<string, string>();

/** The names of languages by their codes. Letter case doesn't matter. */
export const LanguageMap = {
  set(code: string, name: string): void {
    names.set(code.toLowerCase(), name.toLowerCase());
  },

  /** In lower case; "" for a code that isn't known. */
  get(code: string): string {
    return names.get(code.toLowerCase()) ?? "";
  },
};
