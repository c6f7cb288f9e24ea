import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

/** The tiles in plain page elements, as one writes them for this page alone. */
export function makeByHand(count: number, visit?: number): Tiles {
  const grid = box(document.body, 0, 0, innerWidth, innerHeight);
  const tiles = Array.from({ length: count }, (_, i) => {
    const { x, y } = placeOf(i);
    const made = box(grid, x, y, tile.width, tile.height);
    made.style.backgroundColor = "rgba(34,34,34,1)";

    const picture = document.createElement("img");
    box(made, 0, 0, tile.width, tile.pictureHeight, picture);
    picture.alt = "";
    picture.style.objectFit = "cover";
    picture.crossOrigin = "anonymous";
    picture.src = pictureOf(i, visit);

    const title = box(made, 0, tile.pictureHeight, tile.width);
    title.classList.add("view-text", "truncate");
    title.style.fontSize = "13px";
    title.style.color = "rgba(255,255,255,1)";
    title.textContent = titleOf(i);
    return { picture, title };
  });
  return {
    renew(index, film) {
      const { picture, title } = tiles[index]!;
      picture.src = pictureOf(film);
      title.textContent = titleOf(film);
    },
    remove: () => grid.remove(),
  };
}

function box(
  parent: Element,
  x: number,
  y: number,
  width: number,
  height?: number,
  made: HTMLElement = document.createElement("div"),
) {
  made.className = "view";
  made.style.left = `${x}px`;
  made.style.top = `${y}px`;
  made.style.width = `${width}px`;
  if (height !== undefined) made.style.height = `${height}px`;
  parent.append(made);
  return made;
}
