import { TMovie } from "store/api/item/TMovie";
import { usePictures } from "store/api/util/usePictures";
import { HeroItemImage } from "store/page/entry/touch/HeroItemImage";
import { expect, onTestFinished, test } from "vitest";
import { Application } from "zui/container/Application";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("the pictures of a full-screen hero load one after another", async () => {
  const app = Lib.display.addChild(new Application(), { all: 0 });
  onTestFinished(() => void Lib.display.removeChild(app));
  const addressOf = ({ id }: { id: string }) =>
    `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><desc>${id}</desc></svg>`;
  onTestFinished(usePictures(addressOf));
  for (const id of ["a", "b", "c"])
    app.addComponent(new HeroItemImage(), { data: new TMovie(null, id, id), width: 200, height: 100 });
  Node.validator.validate();
  const begun = () => [...app.element.querySelectorAll("img")].map(({ src }) => /<desc>(.)/.exec(src)?.[1]);
  expect(begun()).toEqual(["a", undefined, undefined]);
  await expect.poll(begun).toEqual(["a", "b", "c"]);
});
