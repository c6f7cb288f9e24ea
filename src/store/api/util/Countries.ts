import countries from "store/api/util/countries.json";

export const Countries = {
  /** The countries' names by their codes in lower case, in the order in which forms offer them. */
  countries: new Map(Object.entries(countries).map(([code, name]) => [code.toLowerCase(), name])),

  /** "" for a country that the store doesn't know. Letter case doesn't matter. */
  get(code: string | null): string {
    return Countries.countries.get(code?.toLowerCase() ?? "") ?? "";
  },
};
