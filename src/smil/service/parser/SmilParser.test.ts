import { Media, type MediaType, type Switch } from "smil/data/elements";
import { parseClock } from "smil/service/parser/ClockParser";
import { parseSmil } from "smil/service/parser/SmilParser";
import { Smil } from "smil/Smil";
import { filterItems } from "smil/util/ElementTests";
import { expect, test } from "vitest";
import { readXml } from "zcore/util/readXml";

const read = (text: string) => parseSmil(readXml(text).documentElement);
const readBody = (body: string) => read(`<smil><body>${body}</body></smil>`);

test("reads a playlist with all that its parts say", () => {
  const playlist = read(`
    <smil xml:id="list" version="3.1" baseProfile="Language" systemRequired="a+b+c"
        xmlns:a="http://www.w3.org/2008/SMIL30/MediaClipping" xmlns:b="urn:other">
      <head>
        <meta name="vmap" content="first"/><meta name="vmap" content="last"/>
        <paramGroup id="common"><param name="licence" value="l"/></paramGroup>
        <customAttributes><customTest xml:id="night" uid="n" defaultState="TRUE"/></customAttributes>
      </head>
      <body>
        <!-- none -->
        <seq>
          <video id="Feature" src="film" title="Film" dur="1:30" begin="5s;+2;indefinite" fill="freeze" type="rTSP"
              clipBegin="smpte=00:01:00" paramGroup="common" customTest="night">
            <param name="own" value="&amp;amp;" valuetype="ref"/>
          </video>
          <img repeatCount="2" syncMaster="true" customTest="day"/>
          <priorityClass/><unknown/><constructor/>
        </seq>
      </body>
    </smil>`);
  expect(playlist).toMatchObject({ id: "list", version: "3.1", baseProfile: "Tiny" });
  expect([...playlist.meta]).toEqual([["vmap", "last"]]);
  expect(playlist.warnings.map(({ code, customData }) => `${code} ${customData}`)).toEqual([
    "1001 Language",
    "1002 urn:other",
    "1003 c",
    "1013 smpte=00:01:00",
    "1012 Ref",
    "1011 repeatCount",
    "1011 syncMaster",
    "1014 day",
    "1010 priorityClass",
  ]);
  expect(playlist.items).toMatchObject([
    {
      begins: [0],
      endSync: { name: "None" },
      items: [
        {
          id: "Feature",
          src: "film",
          title: "Film",
          dur: 90,
          begins: [5, 2, null],
          fill: { name: "Freeze" },
          protocol: { name: "RTSP" },
          clipBegin: 60,
          params: [
            { name: "licence", value: "l" },
            { name: "own", value: "&amp;" },
          ],
          customTests: [{ uid: "n", defaultState: true }],
        },
        { repeatCount: 2, begins: [], dur: -1 },
      ],
    },
  ]);
});

test.each([
  ["1:30", 90],
  ["00:01:30.5", 90.5],
  ["250ms", 0.25],
  ["1.5min", 90],
  ["5x", 0],
  ["5constructor", 0],
  ["1:2:3:4", 0],
])("%s is %d seconds", (text, seconds) => {
  expect(parseClock(text)).toBe(seconds);
});

test.each([
  ["<other/>", 200, "Invalid xml element. Expected [smil]."],
  ["<smil><head><paramGroup/></head></smil>", 202, "ParamGroup element requires an [id] attribute."],
  ["<smil><body><video dur='abc'/></body></smil>", 201, "Invalid timeCount [abc]"],
  ["<smil><body><video begin='0s; 5s'/></body></smil>", 203, "Unimplemented begin-value [ 5s]"],
  ["<smil><body><video paramGroup='x'/></body></smil>", 204, "media paramGroup not defined [x]."],
  [
    "<smil><body><par systemScreenSize='480'/></body></smil>",
    201,
    'Invalid attribute systemScreenSize="480"',
  ],
])("refuses %s", (text, code, customData) => {
  expect(() => read(text)).toThrow(expect.objectContaining({ code, customData }) as Error);
});

test("refuses values that no enumeration has", () => {
  for (const attribute of ["type", "fill", "restart"])
    expect(() => readBody(`<video ${attribute}="video/mp4"/>`)).toThrow("video/mp4");
});

test("chooses what suits the device and the playlist's own conditions", () => {
  const { systemTests } = Smil.config;
  Object.assign(systemTests, { languages: ["en", "ja"], screenHeight: 640, captions: false });
  const playlist = read(`
    <smil>
      <head><customAttributes><customTest xml:id="off" uid="o"/></customAttributes></head>
      <body>
        <switch allowReorder="yes">
          <text customTest="off"/>
          <audio systemBaseProfile="Language"/>
          <ref systemLanguage="en,fr"/>
          <img systemScreenSize="641X100"/>
          <textstream systemCaptions="on"/>
          <video systemLanguage="ja" systemScreenSize="640X9000" system-captions="off" systemBitrate="900"/>
          <video systemLanguage=""/>
        </switch>
      </body>
    </smil>`);
  const [choice] = playlist.items as [Switch];
  const suitable = filterItems(choice.items) as Media[];
  expect(suitable.map(({ type }: { type: MediaType }) => type.name)).toEqual(["Video", "Video"]);
  Object.assign(systemTests, { languages: null, screenHeight: null, captions: null });
});
