/*
 * Turns one small table of age ratings into everything else that needs them: the reference an item
 * carries, the advice text, lists of ids below or above a limit, and the rating items themselves.
 * Ids come from a single helper, so the reference on a show and the rating item it points to match
 * by construction. Comparisons go by numeric level, not by code, because the codes mix letters and
 * digits and don't sort by strictness. Nothing is changed after loading.
 */
import type { Item } from "../contract";

/**
 * Shared by the reference on an item and the rating item's metadata, so that both name the same
 * system.
 */
const SYSTEM = "SA BFCC";

/**
 * Levels must rise with strictness, since the two range functions compare nothing else. The order
 * of rows is also the order in which ids and rating items come out. Marking the table as const
 * keeps each code as a literal type, from which RatingCode is derived.
 */
const RATINGS = [
  { code: "U", level: 1, advice: "Suitable for all. Mild peril, milder puns." },
  { code: "PG", level: 2, advice: "Parental guidance. Some scenes may lead to questions at bedtime." },
  { code: "12", level: 3, advice: "From twelve. Moderate threat, infrequent strong language." },
  { code: "15", level: 4, advice: "From fifteen. Strong violence, language or themes." },
  { code: "18", level: 5, advice: "Adults only. Very strong content, shown as it is." },
] as const;

/**
 * Works out to "U", "PG", "12", "15" or "18". A new row in the table widens it without a second
 * edit, and a removed row makes typed uses of its code fail to compile.
 */
export type RatingCode = (typeof RATINGS)[number]["code"];

/**
 * Lower-cases the code, so "PG" becomes "rating-pg" and "12" becomes "rating-12". Two codes that
 * differed only in case would collide.
 */
const id = (code: string) => `rating-${code.toLowerCase()}`;

/** As an item names its rating. */
export function ratingOf(code: RatingCode): NonNullable<Item["Ratings"]> {
  // A list of one, as the contract's Ratings field is a list. For "15" it holds the id "rating-15"
  // and level 4.
  return [{ Id: id(code), System: SYSTEM, Level: levelOf(code) }];
}

/**
 * Takes any string, unlike its neighbours, so a code from elsewhere can be looked up without a
 * cast. The match is exact and minds the case: "PG" gives 2, "pg" isn't found.
 */
export function levelOf(code: string): number {
  // An unknown code ranks above every real level, so a test such as "level is at most 3" turns it
  // down instead of letting it through. Zero as the fallback would do the opposite.
  return RATINGS.find((rating) => rating.code === code)?.level ?? Number.POSITIVE_INFINITY;
}

/**
 * Accepts table codes only, so the empty text is reached only when a caller gets round the type.
 */
export function adviceOf(code: RatingCode): string {
  return RATINGS.find((rating) => rating.code === code)?.advice ?? "";
}

/**
 * Includes the given rating itself: "12" has level 3, which gives rating-u, rating-pg and
 * rating-12.
 */
export function ratingsUpTo(code: RatingCode): string[] {
  return RATINGS.filter(({ level }) => level <= levelOf(code)).map((rating) => id(rating.code));
}

/**
 * Includes the given rating as well, so "12" gives rating-12, rating-15 and rating-18. The two
 * ranges overlap at the limit, and joining them lists that rating twice.
 */
export function ratingsFrom(code: RatingCode): string[] {
  return RATINGS.filter(({ level }) => level >= levelOf(code)).map((rating) => id(rating.code));
}

/**
 * Built once at load, one per table row and in the same order. The title keeps the code as written
 * while the id is lower-cased, so PG has the title "PG" and the id "rating-pg". Each image id adds
 * its class to that, as in "rating-pg.IconWhite", which keeps the ids distinct across ratings and
 * classes.
 */
export const ratingItems: Item[] = RATINGS.map(({ code, level, advice }) => ({
  Id: id(code),
  ItemType: "rating",
  Title: code,
  ShortDescription: advice,
  CreatedDate: "2020-01-01T00:00:00Z",
  Metadata: { System: SYSTEM, SystemCode: code, Level: level },
  Images: (["Icon", "IconWhite", "IconBlack"] as const).map((ImageClass) => ({
    Id: `${id(code)}.${ImageClass}`,
    ImageClass,
  })),
}));
