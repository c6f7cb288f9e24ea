import { icons } from "./icons";
import { mark } from "./marks";
import { deep, night, paint } from "./paint";
import type { Picture } from "./Picture";
import { box, type Shape } from "./Shape";
import { words } from "./text";

/** Keys that carry a mark, and how many plain keys each is wide. */
const special: Record<string, { shape: Shape; width: number }> = {
  back: { shape: icons.ICON_BACK, width: 1.5 },
  shift: { shape: icons.ICON_CHEVRON_UP, width: 1.5 },
  ok: { shape: icons.ICON_OK, width: 2 },
  del: { shape: icons.ICON_BACK, width: 1 },
  go: { shape: icons.ICON_OK, width: 1 },
};
const wide: Record<string, number> = { abc: 1.5, "123": 1.5, "#+=": 1.5, space: 4, ".com": 2 };

const key = 40;
const gap = 4;

/** An on-screen keyboard, its rows centred. Keys are set apart by blanks. */
function keyboard(name: string, ...rows: string[]): Picture {
  const lines = rows.map((row) =>
    row
      .split(" ")
      .map((label) => ({ label, width: (special[label]?.width ?? wide[label] ?? 1) * (key + gap) - gap })),
  );
  const lengths = lines.map((line) => line.reduce((sum, { width }) => sum + width + gap, -gap));
  const width = Math.max(...lengths) + 2 * gap;
  const keys = lines.flatMap((line, row) => {
    let x = (width - (lengths[row] ?? 0)) / 2;
    const y = gap + row * (key + gap);
    return line.map(({ label, width: across }) => {
      const middle = x + across / 2;
      const shape = special[label]?.shape;
      const drawing =
        paint(box(x, y, across, key, 4), deep) +
        (shape ? mark(shape, 24, middle, y + key / 2) : paint(words(label, middle, y + 27, 20)));
      x += across + gap;
      return drawing;
    });
  });
  const height = gap + rows.length * (key + gap);
  return {
    id: `osk-${name}.png`,
    width,
    height,
    scale: 1,
    drawing: paint(box(0, 0, width, height), night) + keys.join(""),
  };
}

export const keyboards = [
  keyboard("numeric", "1 2 3", "4 5 6", "7 8 9", "del 0 go"),
  keyboard(
    "numeric-extended",
    "1 2 3 4 5 6 7 8 9 0",
    '- / : ; ( ) $ & @ "',
    "#+= . , ? ! ' back",
    "abc space ok",
  ),
  keyboard(
    "numeric-extended-more",
    "[ ] { } # % ^ * + =",
    "_ \\ | ~ < > € £ ¥ •",
    "123 . , ? ! ' back",
    "abc space ok",
  ),
  keyboard(
    "email",
    "q w e r t y u i o p",
    "a s d f g h j k l",
    "shift z x c v b n m back",
    "123 @ . _ - .com ok",
  ),
  keyboard(
    "alpha-upper-case",
    "Q W E R T Y U I O P",
    "A S D F G H J K L",
    "shift Z X C V B N M back",
    "123 space ok",
  ),
  keyboard(
    "alpha-lower-case",
    "q w e r t y u i o p",
    "a s d f g h j k l",
    "shift z x c v b n m back",
    "123 space ok",
  ),
];
