import { parseSmil } from "smil/service/parser/SmilParser";
import { expect, test } from "vitest";
import { readXml } from "zcore/util/readXml";
import { ResolveMedia, TMedia } from "zui/player/media/TMedia";
import { findElement, parseElement, toMedia } from "zui/player/plugin/smil/SmilConverter";
import { addFeature, AdSchedules } from "zxol/playback/ZxolSmilConverter";

const read = (body: string, head = "") =>
  parseSmil(readXml(`<smil><head>${head}</head><body>${body}</body></smil>`).documentElement);

const kinds = (media: TMedia): string =>
  media.type.name + (media.preRolls.length ? `(${media.preRolls.map(kinds).join()})` : "");

test.each([
  ["<video/><img/>", "None(Video,Image)", []],
  ["<seq><video/><seq><img/></seq></seq><seq/>", "None(None(Video,Image))", []],
  ["<switch><audio systemBaseProfile='Full'/><img/><video/></switch>", "None(Image)", []],
  ["<switch><video systemBaseProfile='Full'/></switch>", "None", []],
  [
    "<par><video/></par><audio/><video/>",
    "None(Video)",
    [
      "SMIL element not supported in player (smil.data.Par).",
      "SMIL media type not supported in player (Audio).",
    ],
  ],
])("%s plays as %s", (body, played, errors) => {
  const media = toMedia(read(body));
  expect([kinds(media), media.errors.map(({ info }) => info)]).toEqual([played, errors]);
});

class Schedules extends AdSchedules {
  readonly asked: string[][] = [];

  resolverFor(...asked: [string, string]): ResolveMedia {
    this.asked.push(asked);
    return new ResolveMedia();
  }
}

test("finds the programme, what comes before it and its schedule of advertisements", () => {
  const head = '<meta name="vmap" content="ads?a=1&amp;amp;b=2"/><meta name="ad-server" content="HOUSE"/>';
  const film = '<video id="Feature" src="film" dur="90s"><param name="licence" value="l"/></video>';
  const smil = read(`<par><seq>${film}</seq></par><img id="Pre" src="ad"/>`, head);
  const schedules = new Schedules();
  const [feature] = addFeature(smil, new TMedia(), schedules).preRolls;
  expect(feature).toMatchObject({
    type: { name: "Feature" },
    url: "film",
    duration: 90,
    resolve: expect.any(ResolveMedia) as ResolveMedia,
  });
  expect([feature?.params.get("licence"), feature?.preRolls[0]?.url]).toEqual(["l", "ad"]);
  expect(schedules.asked).toEqual([["ads?a=1&b=2", "house"]]);
  expect(addFeature(smil, new TMedia(), null).preRolls[0]?.resolve).toBeNull();
  expect(() => addFeature(read('<par id="Feature"/>'), new TMedia(), null)).toThrow(
    "Feature element missing",
  );
  expect(parseElement(findElement("none", smil.items), new TMedia())).toBeNull();
});
