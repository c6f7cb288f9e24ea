import { TClassification } from "store/api/item/TClassification";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { VantoriItemFormatterMobile } from "vantori/api/item/VantoriItemFormatterMobile";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";

const formatter = new VantoriItemFormatterMobile();

test("summary names an episode, and says how large a show is", () => {
  const episode = set(new TEpisode(), { episodeTitle: "<b>Q&amp;A" });
  expect(formatter.formatSummaryMetadata(episode)).toBe("&lt;b>Q&amp;amp;A");
  const show = set(new TShow(), { seasonCount: 1, numChildren: 1, numGrandchildren: 9 });
  expect(formatter.formatSummaryMetadata(show, "  -  ")).toBe("1 Season  -  9 Episodes");
});

test("details of a show add up those of its seasons", () => {
  const season = set(new TSeason(), { episodeCount: 3, duration: 3600 });
  const unknown = set(new TSeason(), { duration: -1 });
  const show = set(new TShow(), {
    classification: new TClassification(null, "pg", "PG"),
    releaseYear: "2012",
    childItems: new SelectableList<TItem>(new ArrayList<TItem>([season, season, unknown])),
  });
  expect(formatter.formatDetailMetadataList(show).map(({ label, value }) => `${label}: ${value}`)).toEqual([
    "Released: 2012",
    "Seasons: 3",
    "Episodes: 6",
    "Runtime: 120 min",
    "Rating: PG",
  ]);
});
