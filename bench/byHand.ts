import { pictureOf, placeOf, tile, titleOf, type Tiles } from "./tiles";

const sheet = 'url("asset/mobile/theme.png")';

/** The tiles in plain page elements, as one writes them for this page alone. */
export function makeByHand(count: number, visit?: number): Tiles {
  const grid = box(document.body, 0, 0, innerWidth, innerHeight);
  const tiles = Array.from({ length: count }, (_, i) => {
    const { x, y } = placeOf(i);
    const made = box(grid, x, y, tile.width, tile.height);
    press(made, "link", titleOf(i));
    made.classList.add("packshot-footer");

    const picture = document.createElement("img");
    box(made, 0, 0, tile.width, tile.pictureHeight, picture);
    picture.alt = "";
    picture.style.objectFit = "cover";
    picture.style.backgroundColor = "#fff";
    picture.crossOrigin = "anonymous";
    if (visit === undefined) picture.src = pictureOf(i);
    else loadInTurn(picture, pictureOf(i, visit));

    const bookmark = box(made, tile.width - 32, tile.height - 32, 32, 32);
    press(bookmark, "button", "Bookmark");
    bookmark.style.background = `${sheet} -1402px -142px / 1595px 335px`;
    return { made, picture };
  });
  return {
    renew(index, film) {
      const { made, picture } = tiles[index]!;
      show(picture, pictureOf(film));
      made.ariaLabel = titleOf(film);
    },
    remove: () => grid.remove(),
  };
}

/** A tile never shows its new title under its old picture. */
function show(picture: HTMLImageElement, url: string) {
  picture.src = url;
  if (picture.complete) return;
  picture.style.objectPosition = "100vw";
  picture.onload = () => (picture.style.objectPosition = "");
  picture.onerror = () => picture.removeAttribute("src");
}

const waiting: (() => void)[] = [];
let loading = 0;

/** Loads three pictures at a time, as the store does: else a page's last ones would hold up those in sight. */
function loadInTurn(picture: HTMLImageElement, url: string) {
  waiting.push(() => {
    loading++;
    picture.onload = () => {
      loading--;
      waiting.shift()?.();
    };
    picture.src = url;
  });
  if (loading < 3) waiting.shift()!();
}

function press(made: HTMLElement, role: string, label: string) {
  made.tabIndex = 0;
  made.role = role;
  made.ariaLabel = label;
  made.style.cursor = "pointer";
  for (const event of ["click", "keydown"]) made.addEventListener(event, () => {});
}

function box(
  parent: Element,
  x: number,
  y: number,
  width: number,
  height: number,
  made: HTMLElement = document.createElement("div"),
) {
  made.className = "view";
  made.style.left = `${x}px`;
  made.style.top = `${y}px`;
  made.style.width = `${width}px`;
  made.style.height = `${height}px`;
  parent.append(made);
  return made;
}
