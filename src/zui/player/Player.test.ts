import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { VideoError } from "zui/display/VideoError";
import { Lib } from "zui/Lib";
import { MediaType, ResolveMedia, TMedia } from "zui/player/media/TMedia";
import { TNonLinear } from "zui/player/media/TNonLinear";
import { Player } from "zui/player/Player";
import { TestVideo } from "zui/player/TestVideo";
import { TPlayerError } from "zui/player/TPlayerError";
import { VideoImage } from "zui/player/video/VideoImage";
import { createMessage } from "zui/player/view/createMessage";
import type { NonLinearMessageView } from "zui/player/view/NonLinearMessageView";

let player: Player;
let video: TestVideo;
let clock: ManualClock;
let now: number;
let log: string[];
const { track } = Player;

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
  now = 0;
  log = [];
  video = new TestVideo();
  player = new Player(new Display(), () => now);
  player.registerVideo(MediaType.Video, video);
  player.registerVideo(MediaType.Feature, video);
  player.completed.add(() => log.push("all played"));
  player.errored.add(({ info }) => log.push(`error ${info}`));
});
afterEach(() => {
  player.loadMedia(null);
  player.unloadMedia();
  Timer.clock = window;
  Player.track = track;
});

function media(id: string, values: Partial<TMedia> = {}, ...children: TMedia[]): TMedia {
  const node = set(new TMedia(null, id, id), { type: MediaType.Video, ...values });
  if (node.type !== MediaType.AdBreak) node.url = id;
  for (const child of children) node.add(child);
  for (const event of ["started", "paused", "resumed", "completed"] as const)
    node[event].add(() => log.push(`${id} ${event}`));
  return node;
}

const ad = (id: string) => media(id, { required: true });
const adBreak = (startTime: number) =>
  media(`break ${startTime}`, { type: MediaType.AdBreak, startTime, required: true }, ad(`ad ${startTime}`));
const feature = (...children: TMedia[]) => media("film", { type: MediaType.Feature }, ...children);

function frames(): void {
  for (let i = 0; i < 6; i++) {
    Lib.frameEntered.dispatch();
    Node.validator.validate();
    clock.advance(100); // a seek ends when the video next reads its state
  }
}

function load(root: TMedia): void {
  player.loadMedia(root);
  frames();
}

function playTo(time: number): void {
  video.currentTime = time;
  frames();
}

function end(): void {
  video.end();
  frames();
}

/** The log since the last call. */
const heard = () => log.splice(0);

test("plays what comes before a film, within it and after it", () => {
  load(feature(adBreak(0), media("scene", { startTime: 100 }), media("credits", { startTime: -1 })));
  expect(heard()).toEqual(["break 0 started", "ad 0 started"]);
  expect([player.title, player.interactive, player.state.name]).toEqual(["ad 0", false, "Playing"]);
  end();
  expect(heard()).toEqual(["ad 0 completed", "break 0 completed", "film started"]);
  expect([player.interactive, player.events]).toEqual([true, [100]]);
  playTo(99);
  playTo(100.5);
  expect(heard()).toEqual(["film paused", "scene started"]);
  end();
  expect(heard()).toEqual(["scene completed", "film resumed"]);
  expect(Math.floor(player.currentTime)).toBe(100);
  end();
  expect([heard(), player.title]).toEqual([["film completed", "credits started"], "credits"]);
  end();
  expect(heard()).toEqual(["credits completed", "all played"]);
  expect([player.state.name, video.source, video.visible]).toEqual(["Completed", null, false]);
});

test.each([
  [0, ["a started", "a completed", "b started", "b completed", "film started"]],
  [150, ["a started", "a completed", "scene started", "scene completed", "film started", "film resumed"]],
])("a film resumed at %d s plays after what belongs before that time", (resumeTime, expected) => {
  const film = feature(
    ad("a"),
    ad("b"),
    media("scene", { startTime: 100 }),
    media("later", { startTime: 200 }),
  );
  load(set(film, { resumeTime }));
  for (let i = 2; i > 0; i--) end();
  expect([heard(), Math.floor(player.currentTime)]).toEqual([expected, resumeTime]);
});

test("a film resumed in its middle is interrupted only by what comes later", () => {
  load(
    set(feature(media("seen", { startTime: 100 }), media("new", { startTime: 200 })), { resumeTime: 150 }),
  );
  playTo(201);
  end();
  expect(heard().slice(2)).toEqual(["film paused", "new started", "new completed", "film resumed"]);
});

test("a picture plays as long as it says", () => {
  const picture = new VideoImage();
  player.registerVideo(MediaType.Image, picture);
  load(media("data:,", { type: MediaType.Image, duration: 8 }));
  expect([picture.visible, player.duration]).toEqual([true, 8]);
});

test("leaves time between ad breaks", () => {
  load(feature(adBreak(100), adBreak(200), adBreak(500)));
  playTo(100);
  end();
  heard();
  now = 299_000;
  playTo(201);
  expect(heard()).toEqual([]);
  now = 300_000;
  playTo(499);
  playTo(501);
  expect(heard()).toContain("ad 500 started");
});

test.each([
  ["forwards over two breaks plays the last", 50, 250, 251, "ad 200 started"],
  ["forwards to where none is waits for the next", 250, 260, 401, "ad 400 started"],
  ["back waits for the first behind it", 350, 50, 101, "ad 100 started"],
])("a seek %s", (_, from, to, then, expected) => {
  load(feature(adBreak(100), adBreak(200), adBreak(400)));
  if (from > 200) {
    player.seek(from); // the break at 200 plays on the way
    frames();
    end();
    now = 300_000;
  } else playTo(from);
  heard();
  player.seek(to);
  frames();
  playTo(then);
  expect(heard()).toContain(expected);
});

test("an ad can be skipped after its time; before that, seeking and winding do nothing either", () => {
  load(feature(set(ad("tea"), { minDuration: 5 })));
  playTo(2);
  expect([player.skippable, player.skipTime]).toEqual([false, 3]);
  player.skip();
  player.seek(50);
  player.fastForward();
  frames();
  expect([player.title, player.currentTime, player.state.name]).toEqual(["tea", 2, "Playing"]);
  playTo(5);
  expect([player.skippable, player.skipTime]).toEqual([true, 0]);
  player.skip();
  frames();
  expect(heard()).toEqual(["tea started", "film started"]);
});

test("each call winds twice as fast, and after the fastest from the start", () => {
  load(feature());
  player.pause();
  frames();
  const rates = Array.from({ length: 8 }, () => {
    player.fastForward();
    return video.playbackRate;
  });
  expect(rates).toEqual([2, 4, 8, 16, 32, 64, 128, 2]);
  player.rewind(3.5);
  expect(player.state).toMatchObject({ name: "Rewinding", rate: -3 });
  player.togglePlay();
  frames();
  expect([video.playbackRate, player.state.name]).toEqual([1, "Playing"]);
});

test.each([
  ["a pause that is over at once", () => player.pause(), () => player.togglePlay()],
  ["winding that is over at once", () => player.fastForward(), () => player.togglePlay()],
  ["going back from the start", () => player.rewind(), () => undefined],
])("plays on after %s", (_, act, takeBack) => {
  load(feature());
  act();
  takeBack();
  frames();
  expect([player.state.name, video.playbackState.name, video.playbackRate]).toEqual([
    "Playing",
    "PLAYING",
    1,
  ]);
});

test("a film that was wound to its end while it paused can be seen again", () => {
  load(feature());
  player.pause();
  frames();
  end();
  player.play();
  frames();
  player.pause();
  frames();
  expect([heard(), player.state.name]).toEqual([["film started"], "Paused"]);
});

test("a film that is stopped while it loads doesn't begin later", () => {
  video.isSlow = true;
  load(feature());
  player.stop();
  frames();
  expect([video.source, video.playbackState.name, player.state.name]).toEqual([null, "STOPPED", "Stopped"]);
});

test("passes over an ad that fails, but says so of a film", () => {
  load(feature(ad("tea")));
  video.failure(VideoError.NETWORK_ERROR("tea"));
  frames();
  expect(heard()).toEqual(["tea started", "tea completed", "film started"]);
  video.failure(VideoError.DECODE_ERROR("film"));
  frames();
  expect([heard(), player.state.name]).toEqual([["error DECODE_ERROR"], "Errored"]);
});

test("asks for the ads of a break when it comes, and reports why there are none", () => {
  const calls: string[] = [];
  Player.track = ({ url }) => calls.push(url);
  const late = media("break", { type: MediaType.AdBreak, resolve: new ResolveMedia() });
  load(feature(late));
  expect(player.state.name).toBe("Resolving");
  late.errors.push(set(new TPlayerError(false), { trackingData: [{ id: "vast-error", url: "none" }] }));
  late.resolve!.failed.dispatch(late);
  frames();
  expect([calls, heard()]).toEqual([["none"], ["break started", "break completed", "film started"]]);

  load(feature(late));
  player.skip(); // there is nothing to skip yet
  frames();
  late.resolve!.completed.dispatch(late);
  frames();
  expect(heard()).toEqual(["break started", "break completed", "film started"]);

  load(feature(late));
  player.stop();
  late.resolve!.completed.dispatch(late);
  frames();
  expect([player.title, player.state.name]).toEqual([null, "Stopped"]);
});

test("shows a message until a film is loaded", () => {
  const message = createMessage("Not here");
  load(message);
  const view = message.rect as NonLinearMessageView;
  expect([view.parent, view.element.textContent]).toEqual([player.nonLinearDisplay, "Not here"]);
  view.value = "Later";
  load(feature());
  expect([view.parent, view.element.textContent]).toEqual([null, "Later"]);
});

test("shows an icon above a film in its time", () => {
  const film = feature();
  const icon = set(new TNonLinear(), { startTime: 10, duration: 5, rect: new Display() as never });
  film.nonLinearResources.set("icon", icon);
  load(film);
  const shown = [5, 10, 11, 15, 16].map((time) => {
    playTo(time);
    return icon.rect!.visible;
  });
  expect(shown).toEqual([false, false, true, true, false]);
  player.stop();
  expect(icon.rect!.parent).toBeNull();
  player.loadMedia(null);
  expect(player.nonLinearDisplay.numChildren).toBe(1);
});
