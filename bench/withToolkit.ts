import { Node } from "../src/zui/core/Node";
import { Display } from "../src/zui/display/Display";
import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

/** The same tiles in displays. */
export function makeWithToolkit(count: number): Tiles {
  const grid = new Display();
  document.body.append(grid.element);
  grid.width = innerWidth;
  grid.height = innerHeight;
  const tiles = Array.from({ length: count }, (_, i) => {
    const made = new Display();
    const { x, y } = placeOf(i);
    made.x = x;
    made.y = y;
    made.width = tile.width;
    made.height = tile.height;
    made.setStyle("backgroundColor", "rgba(34,34,34,1)");
    grid.addChild(made);

    const frame = new Display();
    frame.width = tile.width;
    frame.height = tile.pictureHeight;
    const picture = document.createElement("img");
    picture.style.width = `${tile.width}px`;
    picture.style.height = `${tile.pictureHeight}px`;
    picture.src = pictureOf(i);
    frame.element.append(picture);
    made.addChild(frame);

    const title = new Display();
    title.y = tile.pictureHeight;
    title.width = tile.width;
    title.height = tile.height - tile.pictureHeight;
    title.element.classList.add("view-text", "truncate");
    title.setStyle("fontFamily", "Arial");
    title.setStyle("fontSize", "13px");
    title.setStyle("color", "rgba(255,255,255,1)");
    title.element.textContent = titleOf(i);
    made.addChild(title);
    return { picture, title };
  });
  Node.validator.validate();
  return {
    renew(index, film) {
      const { picture, title } = tiles[index]!;
      picture.src = pictureOf(film);
      title.element.textContent = titleOf(film);
    },
    remove() {
      grid.element.remove();
      grid.destroy();
    },
  };
}
