import { expect, test } from "vitest";
import { VideoSupport } from "zxol/device/VideoSupport";

test.each([
  [{}, 1080],
  [{ d: "mobile" }, 480],
  [{ d: "mobile", device: "tv720p" }, 1080],
  [{ device: "fridge" }, 720],
])("opened with %o it shows films up to a height of %d", (launch, height) => {
  expect(new VideoSupport(undefined, 0, new Map(Object.entries(launch))).maxHeight).toBe(height);
});
