import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { set } from "zcore/set";
import { LoaderQueue } from "zloader/LoaderQueue";
import { Node } from "zui/core/Node";
import { AssetLibrary } from "zui/display/AssetLibrary";
import { Color } from "zui/display/Color";
import "zui/display/DisplayRoot";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";
import { Lib } from "zui/Lib";
import { devTools } from "../../../tools/finger";

beforeEach(() => {
  for (const child of [...Lib.display]) Lib.display.removeChild(child);
});

const svg = (content: string, size: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">${content}</svg>`)}`;

/** A green square with a red one in its middle, half as wide. */
const picture = (size: number) =>
  svg(
    `<path fill="#0f0" d="M0 0h999v999H0"/><rect fill="red" x="25%" y="25%" width="50%" height="50%"/>`,
    size,
  );

function load(image: Image, url: string): Promise<string> {
  const end = new Promise<string>((resolve) => {
    image.loaded.addOnce(() => {
      resolve("loaded");
    });
    image.failed.addOnce(() => {
      resolve("failed");
    });
  });
  image.url = url;
  Node.validator.validate();
  return end;
}

/** An image of 200 x 100 on the stage, white where no picture covers it. */
function show(scaleMode: ScaleMode): Image {
  const image = set(new Image(), { autoSize: false, scaleMode, width: 200, height: 100 });
  image.fill = new Color(0xffffff);
  Lib.display.addChild(image);
  return image;
}

/** The colours that the image shows in its corner, halfway, and in its middle. */
async function look({ element }: Image): Promise<string> {
  const shot = await page.elementLocator(element).screenshot({ save: false });
  const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${shot}`)).blob());
  const canvas = new OffscreenCanvas(200, 100).getContext("2d")!;
  canvas.drawImage(bitmap, 0, 0, 200, 100);
  const names: Record<string, string> = { "255,255,255": "white", "0,255,0": "green", "255,0,0": "red" };
  const points = [0, 60, 100].map((x) => [x, x && 50] as const);
  const colors = points.map(([x, y]) => canvas.getImageData(x, y, 1, 1).data.slice(0, 3).join());
  return colors.map((color) => names[color] ?? color).join(" ");
}

test.each([
  [ScaleMode.FILL, "green red red"],
  [ScaleMode.FIT, "white green red"],
  [ScaleMode.NONE, "red red red"],
])("puts a picture into its box: $name", async (scaleMode, seen) => {
  const image = show(scaleMode);
  await load(image, picture(400));
  expect(await look(image)).toBe(seen);
});

test("shows only the picture it was asked for last", async () => {
  const image = show(ScaleMode.FIT);
  void load(image, picture(300));
  expect(await load(image, picture(400))).toBe("loaded");
  expect([image.imageWidth, await look(image)]).toEqual([400, "white green red"]);

  const queue = new LoaderQueue();
  image.loaderQueue = queue;
  void load(image, picture(450));
  const next = load(image, picture(500));
  expect(await look(image)).toBe("white white white");
  Lib.display.removeChild(image);
  queue.load();
  expect(await next).toBe("loaded");
  Lib.display.addChild(image);
  expect(await look(image)).toBe("white green red");

  image.loaderQueue = null;
  expect(await load(image, "data:image/png,broken")).toBe("failed");
  expect(await look(image)).toBe("white white white");
  await load(image, picture(400));
  image.url = "";
  Node.validator.validate();
  expect(await look(image)).toBe("white white white");
});

test("a picture that failed doesn't keep its view for another try", async () => {
  const dropped = await (async () => {
    const image = new Image();
    await load(image, "data:image/png,broken");
    return new WeakRef(image);
  })();
  await new Promise(requestAnimationFrame);
  await devTools.send("HeapProfiler.collectGarbage");
  expect(dropped.deref()).toBeUndefined();
});

test("takes the size of its picture", async () => {
  const image = new Image();
  await load(image, picture(30));
  expect([image.width, image.height]).toEqual([30, 30]);
});

test("reads a manifest and fetches its pictures, present or not", async () => {
  const library = new AssetLibrary();
  library.resolveURI = (id) => (id.endsWith(".json") ? `data:,${encodeURIComponent(manifest)}` : "data:,");
  const manifest = JSON.stringify([
    { id: "spinner", width: 1440, height: 48, parts: [{ id: "spin", frames: 30 }] },
    { id: "pair", width: 100, height: 20, parts: [{ id: "a" }, { id: "b", height: 5 }] },
    { id: "plain", width: 7, height: 9 },
  ]);
  const ends: string[] = [];
  const end = (name: string) =>
    new Promise<void>((resolve) => {
      library.load(name).loaded.add(({ type }) => {
        ends.push(type.name);
        if (type.name !== "Start") resolve();
      });
    });
  await end("theme");
  expect(ends).toEqual(["Complete"]);
  expect(library.getAsset("spinner")!.parts).toEqual([
    { id: "spin", x: 0, y: 0, width: 48, height: 48, frames: 30 },
  ]);
  expect(library.getAsset("pair")!.parts).toMatchObject([
    { x: 0, width: 50, height: 20, frames: 1 },
    { x: 50, width: 50, height: 5 },
  ]);
  expect(library.getAsset("plain")!.parts).toEqual([]);
  library.resolveURI = () => "data:,nothing";
  await end("common");
  expect(ends).toEqual(["Complete", "Fail"]);
});
