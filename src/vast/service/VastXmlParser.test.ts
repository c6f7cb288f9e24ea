/*
 * Checks how ad documents become objects, which documents are refused, and how a wrapper's events
 * reach the ad it led to. Small helpers wrap a fragment in the elements around it, so that a test
 * spells out only the part it is about. Most expectations use partial matching: fields that aren't
 * listed are not checked, but arrays must have exactly the listed length. The conversion of times
 * is tested here as well, in both directions.
 */
import { parseVast } from "vast/service/VastXmlParser";
import { fromTime, toTime } from "vast/util/XSD";
import { expect, test } from "vitest";
import { readXml } from "zcore/util/readXml";

const read = (text: string) => parseVast(readXml(text).documentElement);
/**
 * The ad has no sequence, so the parser puts it in the buffet and not in the pod.
 */
const readAd = (content: string) =>
  read(`<VAST version="3.0"><Ad><InLine>${content}</InLine></Ad></VAST>`).adBuffet[0]!.inLine!;
const readCreative = (content: string) =>
  readAd(`<Creatives><Creative>${content}</Creative></Creatives>`).creatives[0]!;
const readLinear = (content: string, attributes = "") =>
  readCreative(`<Linear ${attributes}>${content}</Linear>`).linear!;

test("reads an ad, whichever way its texts are written", () => {
  // The texts mix entities, comments, CDATA sections and surrounding white space on purpose. The
  // addresses contain percent signs, plus signs and ampersands, which have to come through
  // undecoded.
  const ad = readAd(`
    <AdSystem version="2">House</AdSystem>
    <AdTitle> Tea &amp; <!-- not only --> toast </AdTitle>
    <Error>
      <![CDATA[https://ads.example/error?code=%5BERRORCODE%5D&to=a%26b+c%]]>
    </Error>
    <Impression id="i"><!-- first --><![CDATA[ https://ads.example/seen ]]></Impression>
    <Pricing model="cpm" currency="EUR">2.5</Pricing>
    <Creatives>
      <Creative sequence="2"><Other/><Linear/></Creative>
      <Creative sequence="x" AdID="film">
        <Linear skipoffset="25%">
          <Duration>00:00:20</Duration>
          <TrackingEvents>
            <Tracking event="firstQuartile">
              <![CDATA[a]]>
            </Tracking>
            <Tracking event="progress" offset="10%">b</Tracking>
            <Tracking event="progress" offset="00:00:30">c</Tracking>
          </TrackingEvents>
          <VideoClicks><ClickThrough id="c">d</ClickThrough><ClickTracking>e</ClickTracking></VideoClicks>
          <MediaFiles>
            <MediaFile delivery="streaming" type="video/mp4" width="640" height="auto" scalable="1"><![CDATA[f?a=1&b=%20]]></MediaFile>
          </MediaFiles>
          <Icons>
            <Icon program="Choices" width="20" xPosition="right" yPosition="12">
              <StaticResource creativeType="image/png">g</StaticResource>
              <IconClicks><IconClickThrough>h</IconClickThrough><IconClickTracking>i</IconClickTracking></IconClicks>
              <IconViewTracking>j</IconViewTracking>
            </Icon>
          </Icons>
        </Linear>
      </Creative>
    </Creatives>
    <Extensions><Extension type="own"/></Extensions>`);
  // Dropping the comment from the title leaves the spaces on both sides of it, hence the pattern
  // that takes one or more. The sequence x can't be read and counts as 0, which moves that
  // creative before the one with 2. The latter has no linear part because its first child element
  // is another one.
  expect(ad).toMatchObject({
    adSystem: "House",
    adSystemVersion: "2",
    adTitle: expect.stringMatching(/^Tea & +toast$/) as string,
    errors: [{ uri: "https://ads.example/error?code=%5BERRORCODE%5D&to=a%26b+c%" }],
    impressions: [{ uri: "https://ads.example/seen", id: "i" }],
    pricing: { value: 2.5, model: { name: "Cpm" }, currency: "EUR" },
    creatives: [
      { sequence: 0, adId: "film" },
      { sequence: 2, linear: null },
    ],
    extensions: [{ tagName: "Extension" }],
  });
  // The skip offset of 25% of 20 seconds gives 5. A progress offset of 10% turns into the fraction
  // 0.1, while 00:00:30 turns into 30 seconds. The click tracking shares the list with the other
  // events, and the height auto is no whole number and so becomes null.
  expect(ad.creatives[0]!.linear).toMatchObject({
    duration: 20,
    skippable: true,
    skipDuration: 5,
    trackingEvents: [
      { type: { name: "FirstQuartile" }, uri: "a" },
      { type: { name: "ProgressPercent", fraction: 0.1 }, uri: "b" },
      { type: { name: "ProgressTime", seconds: 30 }, uri: "c" },
      { type: { name: "Click" }, uri: "e" },
    ],
    clickThrough: { uri: "d", id: "c" },
    mediaFiles: [
      { uri: "f?a=1&b=%20", delivery: { name: "Streaming" }, width: 640, height: null, scalable: true },
    ],
    icons: [
      {
        program: "Choices",
        width: 20,
        xPosition: { name: "Right" },
        yPosition: { pixels: 12 },
        staticResource: { uri: "g", creativeType: "image/png" },
        clickThrough: { uri: "h" },
        clickTrackings: [{ uri: "i" }],
        viewTrackings: [{ uri: "j" }],
      },
    ],
  });
});

test("reads what stands beside a film and above it", () => {
  const companions = readCreative(`
    <CompanionAds required="any">
      <Companion id="c" width="300" height="50" adSlotID="slot">
        <HTMLResource><![CDATA[<b>Tea</b>]]></HTMLResource>
        <AltText>Tea</AltText>
        <TrackingEvents><Tracking event="creativeView">a</Tracking></TrackingEvents>
        <CompanionClickThrough>b</CompanionClickThrough>
      </Companion>
    </CompanionAds>`);
  // The attribute is written any in lower case and still finds the value Any.
  expect(companions).toMatchObject({
    companionRequired: { name: "Any" },
    companionAds: [
      {
        id: "c",
        width: 300,
        height: 50,
        adSlotId: "slot",
        htmlResource: "<b>Tea</b>",
        altText: "Tea",
        trackingEvents: [{ type: { name: "CreativeView" }, uri: "a" }],
        clickThrough: { uri: "b" },
      },
    ],
  });
  const { nonLinearAds } = readCreative(`
    <NonLinearAds>
      <NonLinear minSuggestedDuration="00:00:05" maintainAspectRatio="false">
        <IFrameResource>c</IFrameResource><NonLinearClickTracking>d</NonLinearClickTracking>
      </NonLinear>
      <TrackingEvents><Tracking event="expand">e</Tracking></TrackingEvents>
    </NonLinearAds>`);
  // The expand event belongs to the container and isn't copied to the single ad inside, whose own
  // list holds just its click.
  expect(nonLinearAds).toMatchObject({
    nonLinear: [
      {
        minSuggestedDuration: 5,
        maintainAspectRatio: false,
        iframeResource: "c",
        clickTrackings: [{ uri: "d" }],
      },
    ],
    trackingEvents: [{ type: { name: "Expand" }, uri: "e" }],
  });
});

test("tells ads that follow one another from those to choose from", () => {
  const wrapper =
    "<Wrapper allowMultipleAds='0'><VASTAdTagURI>\n<![CDATA[next?a&b]]></VASTAdTagURI></Wrapper>";
  // The VAST element lies inside another one here, and its ads are written out of order. Ad c has
  // no sequence, and neither b nor c has any content, yet the parser keeps both: sorting out empty
  // ads is left to the request.
  const response = read(`
    <data><VAST version="2.0.1">
      <Ad id="b" sequence="2"/><Ad id="a" sequence="1">${wrapper}</Ad><Ad id="c"/>
      <Error><![CDATA[none]]></Error>
    </VAST></data>`);
  // The version 2.0.1 is cut to 2.0 before it is read as a number, and the 0 of allowMultipleAds
  // is read as false.
  expect(response).toMatchObject({
    version: 2,
    adPod: [{ id: "a", wrapper: { uri: "next?a&b", allowMultipleAds: false } }, { id: "b" }],
    adBuffet: [{ id: "c" }],
    error: "none",
  });
});

test("leaves out what can't be read as a number or time", () => {
  // Neither text is a time. An unreadable skip offset is like none, so the film isn't skippable,
  // and skipDuration falls back to the duration, which is null too.
  const linear = readLinear("<Duration>soon</Duration>", "skipoffset='later'");
  expect(linear).toMatchObject({ duration: null, skippable: false, skipDuration: null });
  // Half of an unknown duration is unknown as well, although the offset itself was read.
  expect(readLinear("", "skipoffset='50%'").skipDuration).toBeNull();
  // A version that isn't a number skips the check of the range, so the document is accepted.
  expect(read("<VAST version='new'/>").version).toBeNull();
});

const tracking = (element: string) =>
  `<VAST><Ad><InLine><Creatives><Creative><Linear><TrackingEvents>${element}</TrackingEvents></Linear></Creative></Creatives></InLine></Ad></VAST>`;

// Each row pairs a document with the fields its error must have. Versions are reported in their
// shortened form, 4.0 for 4.0.2. A progress event needs an offset, and progressTime is refused as
// a name because that value can't exist without its seconds. An ad with no content is accepted, so
// in the third row it is the wrapper without an address that fails.
test.each([
  ["<VAST version='1.0'/>", { code: 102, customData: "1.0 below min version" }],
  ["<VAST version='4.0.2'/>", { code: 102, customData: "4.0 above max version" }],
  ["<VAST><Ad/><Ad><Wrapper/></Ad></VAST>", { code: 300, info: "General Wrapper error." }],
  [
    "<VAST><Ad><InLine><Creatives><Creative><Linear><MediaFiles><MediaFile type='application/x-shockwave-flash'/></MediaFiles></Linear></Creative></Creatives></InLine></Ad></VAST>",
    { code: 403, customData: "application/x-shockwave-flash" },
  ],
  [tracking("<Tracking event='unheardOf'>a</Tracking>"), { message: "No such value: unheardOf" }],
  [tracking("<Tracking event='progress'>a</Tracking>"), { message: "No such value: progress" }],
  [tracking("<Tracking event='progressTime'>a</Tracking>"), { message: "No such value: progressTime" }],
  [tracking("<Tracking event='start'/>"), { message: "Tracking without an address" }],
])("refuses %s", (text, error) => {
  expect(() => read(text)).toThrow(expect.objectContaining(error) as Error);
});

// Hours, minutes and seconds are all required, so 00:10 gives null, and so does a negative time. A
// time zone is accepted but doesn't shift the result: 01:00:10+01:00 is 3600 + 10 seconds.
test.each([
  ["00:01:05.250", 65.25],
  ["01:00:10+01:00", 3610],
  ["00:00:10Z", 10],
  ["00:10", null],
  ["-00:00:10", null],
])("%s is %s seconds", (text, seconds) => {
  expect(toTime(text)).toBe(seconds);
});

// Milliseconds are written only where there are some. Rounding comes before the split into parts,
// so 59.9999 carries over into a full minute and doesn't show 60 seconds.
test.each([
  [0, "00:00:00"],
  [3725.5, "01:02:05.500"],
  [59.9999, "00:01:00"],
])("%d seconds are %s", (seconds, text) => {
  expect(fromTime(seconds)).toBe(text);
});

test("hands the events of a wrapper on to the ad, each once", () => {
  const { adPod } = read(`
    <VAST>
      <Ad sequence="1"><Wrapper>
        <VASTAdTagURI>next</VASTAdTagURI><Impression>both</Impression><Impression>outer</Impression>
        <Creatives>
          <Creative><Linear><TrackingEvents><Tracking event="start">s</Tracking></TrackingEvents></Linear></Creative>
          <Creative><CompanionAds>
            <Companion id="x"><CompanionClickTracking>x</CompanionClickTracking></Companion>
            <Companion width="1"><CompanionClickTracking>1</CompanionClickTracking></Companion>
          </CompanionAds></Creative>
        </Creatives>
      </Wrapper></Ad>
      <Ad sequence="2"><InLine>
        <Impression>both</Impression>
        <Creatives>
          <Creative><Linear/></Creative>
          <Creative><CompanionAds><Companion id="x" width="1"/><Companion width="1"/><Companion/></CompanionAds></Creative>
        </Creatives>
      </InLine></Ad>
    </VAST>`);
  const ad = adPod[1]!.inLine!;
  // The wrapper's two creatives are each offered to both creatives of the ad, and the kind of
  // content decides which of them take the events.
  ad.appendWrapper(adPod[0]!.wrapper!, true);
  // The address called both is on the ad already, so only outer is added, and it goes to the
  // front.
  expect(ad.impressions.map(({ uri }) => uri)).toEqual(["outer", "both"]);
  expect(ad.creatives[0]!.linear!.trackingEvents).toMatchObject([{ uri: "s" }]);
  // The first companion matches by its id x. It doesn't get the event 1, even though its width
  // fits, as the other side has no id. The second has no id and matches by its size, and the third
  // has no width and matches neither.
  expect(ad.creatives[1]!.companionAds!.map((own) => own.clickTrackings.map(({ uri }) => uri))).toEqual([
    ["x"],
    ["1"],
    [],
  ]);
});
