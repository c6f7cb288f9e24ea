import type { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemFormatterImpl } from "store/api/item/ItemFormatter";
import { OfferAvailability, TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import { TClassification } from "store/api/item/TClassification";
import { CreditRole, TCredit } from "store/api/item/TCredit";
import { TEpisode } from "store/api/item/TEpisode";
import { TItem } from "store/api/item/TItem";
import { TMovie } from "store/api/item/TMovie";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { TTrailer } from "store/api/item/TTrailer";
import { expect, test } from "vitest";
import { set } from "zcore/set";

const formatter = new ItemFormatterImpl();

function make<T extends TItem>(
  Kind: new (native: null, id: string, title: string) => T,
  fields: Partial<T>,
): T {
  return set(new Kind(null, "1", "Title"), fields);
}

const classification = new TClassification(null, "pg", "PG");

test.each([
  [make(TMovie, { releaseYear: "2012" }), " (2012)"],
  [make(TTrailer, { releaseYear: "2012" }), "2012"],
  [make(TShow, { numChildren: 2, numGrandchildren: 0, seasonCount: 2, releaseYear: "0" }), ""],
  [
    make(TShow, { numChildren: 1, numGrandchildren: 12, releaseYear: "2014" }),
    "12 Episodes Available (2014)",
  ],
  [make(TSeason, { episodeCount: 1 }), "1 Episode Available"],
  [make(TEpisode, { episodeTitle: "Dawn", episodeNumber: 4, parent: make(TShow, {}) }), "Title E4"],
  [make(TEpisode, { episodeNumber: 4, releaseYear: "2014" }), "2014"],
  [TItem.NULL, ""],
])("subline %#: %s", (item, subline) => {
  expect(formatter.formatSubline(item)).toBe(subline);
});

test("summary: escapes what goes into the markup, and leaves out what is not known", () => {
  const genres = ["action", "science fiction", "drama"];
  const movie = make(TMovie, { classification, genres, duration: 5430, releaseYear: "2012" });
  expect(formatter.formatSummaryMetadata(movie, " - ")).toBe(
    ["PG", "Action, Science Fiction", "91 min", "2012"].join("&nbsp;-&nbsp;"),
  );
  const season = make(TSeason, { classification, releaseYear: "2012" });
  expect(formatter.formatSummaryMetadata(season)).toBe("PG&nbsp;&nbsp;2012");
});

test("intro names the directors and three actors", () => {
  const credit = (role: CreditRole, name: string) => new TCredit(null, "", name, "", role);
  const { Actor, Director, Writer } = CreditRole;
  const actors = ["Cy", "Di", "Ed", "Flo"].map((name) => credit(Actor, name));
  const credits = [credit(Writer, "Zoe"), ...actors];
  expect(formatter.formatDetailIntro(make(TMovie, { credits }))).toBe("Starring: Cy, Di, Ed");
  credits.push(credit(Director, "Ann"), credit(Director, "Bo"));
  expect(formatter.formatDetailIntro(make(TMovie, { credits }))).toBe(
    "Director: Ann, Bo\nStarring: Cy, Di, Ed",
  );
});

test.each([
  ["a short text", 20, "a short text"],
  ["a longer text that ends", 16, "a longer text..."],
  ["N/A", 20, ""],
])("short description of %j", (description, length, short) => {
  expect(formatter.formatDescriptionShort(make(TMovie, { description }), length)).toBe(short);
});

test.each([
  ["a rating that is being saved", -1000, 8, "\uf136"],
  ["the user's rating", 7, 2, "\uf137 \uf137 \uf137 \uf13a \uf138"],
  ["everybody's rating", -1, 10, "\uf137 \uf137 \uf137 \uf137 \uf137"],
  ["a rating beyond the scale", 12, 5, "\uf137 \uf137 \uf137 \uf137 \uf137"],
  ["no rating", 0, 5, ""],
])("stars for %s", (_, userRating, averageUserRating, stars) => {
  const item = make(TMovie, { averageUserRating });
  item.session = { userRating } as ItemSession;
  expect(formatter.formatUserRating(item)).toBe(stars);
});

const DAY = 86_400_000;
const inDays = (days: number) => new Date(Date.now() + days * DAY);
const { Free, Rent } = OfferOwnership;
const { ComingSoon } = OfferAvailability;

test.each([
  [
    "an offer that ends soon",
    { ownership: Free, startDate: inDays(-30), endDate: inDays(0.5) },
    "Last Chance",
  ],
  ["an offer without an end", { ownership: Free, startDate: inDays(-3) }, "Just Added"],
  ["a rental", { ownership: Rent, startDate: inDays(-30), endDate: inDays(0.5) }, ""],
  [
    "an announced offer",
    {
      ownership: Free,
      availability: ComingSoon,
      startDate: new Date(2090, 2, 5),
      endDate: new Date(2091, 5, 1),
    },
    "Available Mar  5",
  ],
])("badge of %s", (_, fields, badge) => {
  const offers = [set(new TOffer(), fields)];
  expect(formatter.formatOfferBadge(make(TMovie, { offers }))).toBe(badge);
});
