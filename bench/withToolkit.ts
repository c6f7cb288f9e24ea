import { Node } from "../src/zui/core/Node";
import { Color } from "../src/zui/display/Color";
import { Display } from "../src/zui/display/Display";
import "../src/zui/display/DisplayRoot";
import { Image } from "../src/zui/display/Image";
import { Rectangle } from "../src/zui/display/Rectangle";
import { ScaleMode } from "../src/zui/display/ScaleMode";
import { Text } from "../src/zui/display/Text";
import { Lib } from "../src/zui/Lib";
import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

const dark = new Color(0x222222);

/** The same tiles in displays. */
export function makeWithToolkit(count: number, visit?: number): Tiles {
  const grid = new Display();
  grid.all = 0;
  Lib.display.addChild(grid);
  const tiles = Array.from({ length: count }, (_, i) => {
    const box = new Rectangle();
    const { x, y } = placeOf(i);
    box.x = x;
    box.y = y;
    box.width = tile.width;
    box.height = tile.height;
    box.fill = dark;
    grid.addChild(box);

    const picture = new Image();
    picture.autoSize = false;
    picture.scaleMode = ScaleMode.FILL;
    picture.width = tile.width;
    picture.height = tile.pictureHeight;
    picture.url = pictureOf(i, visit);
    box.addChild(picture);

    const title = new Text();
    title.y = tile.pictureHeight;
    title.width = tile.width;
    title.size = 13;
    title.color = 0xffffff;
    title.truncate(titleOf(i));
    box.addChild(title);
    return { picture, title };
  });
  Node.validator.validate();
  return {
    renew(index, film) {
      const { picture, title } = tiles[index]!;
      picture.url = pictureOf(film);
      title.value = titleOf(film);
    },
    remove() {
      Lib.display.removeChild(grid);
      grid.destroy();
    },
  };
}
