import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { AssetLibrary } from "zui/display/AssetLibrary";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

/** A square picture. */
const picture = (size: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"/>`)}`;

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

test.each([
  [ScaleMode.FILL, [200, 200, "0px", "-50px"]],
  [ScaleMode.FIT, [100, 100, "50px", "0px"]],
  [ScaleMode.NONE, [400, 400, "-100px", "-150px"]],
])("puts a picture into its box: $name", async (scaleMode, place) => {
  const image = set(new Image(), { autoSize: false, scaleMode, width: 200, height: 100 });
  await load(image, picture(400));
  const { width, height, style } = image.image;
  expect([width, height, style.left, style.top]).toEqual(place);
});

test("shows only the picture it was asked for last", async () => {
  const image = new Image();
  expect(await load(image, picture(30))).toBe("loaded");
  expect([image.visible, image.width]).toEqual([true, 30]);
  const gone = load(image, "data:image/png,broken");
  expect(image.visible).toBe(false);
  expect(await gone).toBe("failed");
  expect(image.visible).toBe(false);
  void load(image, picture(40));
  expect(await load(image, picture(50))).toBe("loaded");
  expect(image.width).toBe(50);
  image.url = "";
  Node.validator.validate();
  expect([image.visible, image.loader.loading]).toEqual([false, false]);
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
