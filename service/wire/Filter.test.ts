import { expect, test } from "vitest";
import { filter } from "./Filter";
import { Kind } from "./Kind";
import { Refusal } from "./Refusal";

const metadata = new Kind("Year", {}, { Credits: new Kind("Name") }, { "Some.Kind": new Kind("Level") });
const title = new Kind("Id ItemType Title Genres", { Metadata: metadata });

const film = {
  Id: "7",
  ItemType: "movie",
  Title: "O'Hara's (Last) Stand, and other stories",
  Genres: ["drama", "science fiction"],
  Metadata: { Level: 3, Credits: [{ Name: "Ines O'Brien" }, { Name: "Tom Wick" }] },
};

test.each([
  ["ItemType eq 'movie'", true],
  ["ItemType eq 'movie' and Id eq '8'", false],
  ["ItemType eq 'show' or ItemType eq 'movie' and Id eq '7'", true],
  ["(ItemType eq 'movie' or ItemType eq 'show') and Id eq '8'", false],
  ["Title eq 'O''Hara''s (Last) Stand, and other stories'", true],
  ["Genres/any(g: g eq 'science fiction')", true],
  ["Metadata/Credits/any(c: tolower(c/Name) eq 'ines o''brien') and ItemType eq 'movie'", true],
  ["cast(Metadata,'Some.Kind')/Level gt 0 and cast(Metadata,'Some.Kind')/Level le 2", false],
  ["substringof('last', Title)", true],
  ["startswith(Title, 'last')", false],
  ["Metadata/Year eq 1999 or Metadata/Year gt 1", false],
])("%s", (text, passes) => {
  expect(filter(text, title)(film)).toBe(passes);
});

test.each([
  "ItemType eq",
  "ItemType eq 'movie",
  "Genres/any(g g eq 'x')",
  "ItemType eq 'a' ItemType",
  "drop(Id) eq '7'",
  "Name eq 'x'",
  "Metadata/Level gt 0",
  "cast(Metadata,'Other.Kind')/Level gt 0",
  "Title/Length gt 0",
  "Metadata/Credits/any(c: c/Title eq 'x')",
  "Genres/any(g: g eq 'x') and g eq 'y'",
])("refuses %s", (text) => {
  expect(() => filter(text, title)).toThrow(Refusal);
});
