import type { VastError } from "vast/VastError";
import { afterEach, beforeEach, expect, test } from "vitest";
import type { Vmap } from "vmap/data/Vmap";
import { errorAddress, VmapService } from "vmap/VmapService";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { ManualHttp } from "zloader/ManualHttp";

let clock: ManualClock;

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
});
afterEach(() => {
  Timer.clock = window;
});

function request(answer: (http: ManualHttp) => void): Promise<Vmap | VastError> {
  const http = new ManualHttp();
  const service = new VmapService(http);
  return new Promise((resolve) => {
    service.completed.add(resolve);
    service.failed.add(resolve);
    service.request("old");
    service.request("breaks");
    answer(http);
  });
}

const read = (text: string) => request((http) => http.answer(200, text));

test("reads when a film is interrupted, and by what", async () => {
  const vmap = await read(`
    <vmap:VMAP version="1.0">
      <vmap:AdBreak timeOffset="start" breakType="Linear" breakId="first" repeatAfter="00:10:00">
        <vmap:AdSource id="s" followRedirects="false">
          <!-- here --><vmap:AdTagURI templateType="vast3">
            <![CDATA[https://ads.example/?a=1&b=%5B]]>
          </vmap:AdTagURI>
        </vmap:AdSource>
        <vmap:TrackingEvents>
          <vmap:Tracking event="breakStart"> <![CDATA[began]]></vmap:Tracking>
          <vmap:Tracking event="error">error&amp;</vmap:Tracking>
          <vmap:Tracking event="other">other</vmap:Tracking>
        </vmap:TrackingEvents>
      </vmap:AdBreak>
      <AdBreak timeOffset="00:05:00" breakType="linear,nonlinear">
        <AdSource allowMultipleAds="0"><VASTAdData><VAST version="3.0"><Ad id="a"/></VAST></VASTAdData></AdSource>
        <Extensions><Extension type="own"><x/></Extension></Extensions>
      </AdBreak>
      <vmap:Extensions/>
    </vmap:VMAP>`);
  expect(vmap).toMatchObject({
    version: 1,
    uri: "breaks",
    adBreaks: [
      {
        id: "first",
        type: { name: "Linear" },
        timeOffset: { name: "Start" },
        repeatAfter: 600,
        adSource: {
          id: "s",
          uri: "https://ads.example/?a=1&b=%5B",
          templateType: { name: "Vast3" },
          allowMultipleAds: true,
          followRedirects: false,
        },
        trackingEvents: [{ type: { name: "BreakStart" }, uri: "began" }, { uri: "error&" }, { type: null }],
        errors: [{ uri: "error&" }],
      },
      {
        type: { types: [{ name: "Linear" }, { name: "NonLinear" }] },
        timeOffset: { seconds: 300 },
        adSource: { allowMultipleAds: false, vast: { adBuffet: [{ id: "a" }] } },
        extensions: [{ type: "own", extension: { tagName: "x" } }],
      },
    ],
  });
});

test.each<[string, object | null]>([
  ["end", { name: "End" }],
  ["#2", { position: 2 }],
  ["25%", { percent: 25 }],
  ["soon", null],
  ["#", null],
])("a break at %s", async (offset, expected) => {
  const vmap = (await read(`<VMAP><AdBreak timeOffset="${offset}"/></VMAP>`)) as Vmap;
  const { timeOffset } = vmap.adBreaks[0]!;
  if (expected) expect(timeOffset).toMatchObject(expected);
  else expect(timeOffset).toBeNull();
});

test.each([
  ["none", 100],
  ["<vmap:vmap/>", 1000],
  ["<VMAP version='1.1'/>", 1001],
  ["<VMAP><Other/></VMAP>", 1002],
  ["<VMAP><AdBreak breakType='linear, display'/></VMAP>", 1002],
  ["<VMAP><AdBreak breakType='constructor'/></VMAP>", 1002],
  ["<VMAP><AdBreak><AdSource><VASTData><VAST version='1'/></VASTData></AdSource></AdBreak></VMAP>", 102],
  [
    "<VMAP><AdBreak><AdSource><VASTData><VAST><Ad><InLine><Creatives><Creative><CompanionAds required='x'/></Creative></Creatives></InLine></Ad></VAST></VASTData></AdSource></AdBreak></VMAP>",
    1000,
  ],
])("refuses %s", async (text, code) => {
  expect(await read(text)).toMatchObject({ code, uri: "breaks" });
});

test("fails where no answer comes, or a refusal", async () => {
  expect(await request((http) => http.answer(404, ""))).toMatchObject({ code: 900 });
  expect(await request(() => clock.advance(3000))).toMatchObject({
    info: "Ad response document retrieval timeout.",
  });
});

test("an error address has the error's code and message filled in", () => {
  const error = { code: 1003, info: "AdBreak type not supported." };
  expect(errorAddress("//ads/[ERROR_CODE]?[ERROR_MESSAGE]&[ERRORCODE]", error)).toBe(
    "//ads/1003?AdBreak%20type%20not%20supported.&[ERRORCODE]",
  );
});
