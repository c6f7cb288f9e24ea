import { afterEach, beforeEach, expect, test } from "vitest";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { Image } from "zui/display/Image";
import { VideoImage } from "zui/player/video/VideoImage";

/** An image whose picture comes when a test says so. */
class TestImage extends Image {
  override load(): void {}
}

let clock: ManualClock;
let image: TestImage;
let video: VideoImage;
let events: string[];

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
  image = new TestImage();
  video = new VideoImage(image);
  events = [];
  video.stateChanged.add(({ name }) => events.push(name));
  video.failed.add(({ name, detail }) => events.push(`${name} ${String(detail)}`));
});
afterEach(() => {
  video.stop();
  Timer.clock = window;
});

function settle(): string[] {
  while (!video.valid) video.validate();
  return events.splice(0);
}

function play(seconds: number | null): void {
  video.imageDuration = seconds;
  video.source = "tea.png";
  settle();
  video.play();
  settle();
}

/** Lets the time pass, and gives what happens in it. */
function wait(seconds: number): string[] {
  return Array.from({ length: seconds * 10 }, () => {
    clock.advance(100);
    return settle();
  }).flat();
}

test.each([
  [0, 5],
  [null, 5],
  [-1, 5],
  [8, 8],
])("a picture with a length of %s plays for %d seconds, once it is there", (given, seconds) => {
  play(given);
  wait(20);
  expect(video.currentTime).toBe(0);
  image.loaded.dispatch();
  expect(settle()).toEqual(["BUFFER_FULL", "PLAYBACK_STARTED"]);
  expect(wait(seconds - 0.2)).toEqual([]);
  expect(wait(0.3)).toEqual(["PLAYBACK_COMPLETED", "PLAYBACK_PAUSED"]);
});

test("goes on after a pause, and from where a seek leads", () => {
  play(10);
  image.loaded.dispatch();
  settle();
  wait(8.5);
  video.pause();
  wait(5);
  video.play();
  settle();
  expect(video.currentTime).toBeCloseTo(8.5);
  video.seek(3.7);
  expect(video.currentTime).toBe(3);
  video.seek(99);
  expect(wait(0.1)).toContain("PLAYBACK_COMPLETED");
});

test("the next picture's time begins when it has loaded", () => {
  play(5);
  image.loaded.dispatch();
  settle();
  video.stop();
  play(5);
  wait(9);
  expect([video.currentTime, video.bufferProgress]).toEqual([0, 0]);
  image.loaded.dispatch();
  settle();
  video.source = "milk.png";
  video.validate();
  image.loaded.dispatch(); // before the end of the first picture has been announced
  expect(settle()).toContain("BUFFER_FULL");
  image.failed.dispatch();
  expect(settle()).toContain("UNSUPPORTED_FORMAT milk.png");
});
