import { Node } from "../src/zui/core/Node";
import { Color } from "../src/zui/display/Color";
import { Display } from "../src/zui/display/Display";
import "../src/zui/display/DisplayRoot";
import { Rectangle } from "../src/zui/display/Rectangle";
import { Text } from "../src/zui/display/Text";
import { Lib } from "../src/zui/Lib";
import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

const dark = new Color(0x222222);

/** The same tiles in displays. */
export function makeWithToolkit(count: number): Tiles {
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

    const frame = new Display();
    frame.width = tile.width;
    frame.height = tile.pictureHeight;
    const picture = document.createElement("img");
    picture.style.width = `${tile.width}px`;
    picture.style.height = `${tile.pictureHeight}px`;
    picture.src = pictureOf(i);
    frame.element.append(picture);
    box.addChild(frame);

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
      picture.src = pictureOf(film);
      title.value = titleOf(film);
    },
    remove() {
      Lib.display.removeChild(grid);
      grid.destroy();
    },
  };
}
