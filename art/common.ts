import { icons } from "./icons";
import { keyboards } from "./keyboards";
import { download, fit, forward, mark, play, resume } from "./marks";
import { blue, deep, night, paint, pale, white } from "./paint";
import { sheet, strip, type Picture, type Sprite } from "./Picture";
import { box, disc, line, type Shape } from "./Shape";
import { words } from "./text";

/** A mark on a disc that stands out from any picture behind it. */
const action = (id: string, size: number, shape: Shape): Sprite => {
  const middle = size / 2;
  const rim = disc(middle, middle, middle * 0.93).cut(disc(middle, middle, middle * 0.86));
  return {
    id,
    width: size,
    height: size,
    drawing:
      paint(disc(middle, middle, middle * 0.9), night, 0.7) +
      paint(rim) +
      mark(shape, size / 2, middle, middle),
  };
};

const social = (name: string, color: string, shape: Shape): Sprite[] =>
  [
    { state: "", shade: 0 },
    { state: "-down", shade: 0.25 },
    { state: "-over", shade: -0.15 },
  ].map(({ state, shade }) => ({
    id: `social-button-${name.toLowerCase()}${state}`,
    width: 216,
    height: 46,
    drawing:
      paint(box(0, 0, 216, 46), color) +
      paint(box(0, 0, 216, 46), shade > 0 ? "#000" : white, Math.abs(shade)) +
      paint(box(46, 10, 1, 26), white, 0.4) +
      mark(shape, 26, 23, 23) +
      paint(words(name, 131, 30, 20)),
  }));

const device = (id: string, ...shapes: Shape[]): Sprite => ({
  id: `devices-${id}`,
  width: 56,
  height: 36,
  drawing: shapes.map((shape) => paint(shape, pale)).join(""),
});

const screen = (x: number, y: number, width: number, height: number) =>
  box(x, y, width, height, 3).cut(box(x + 2, y + 2, width - 4, height - 4, 1));
const tv = screen(4, 2, 48, 28).add(line("M18 34h20"));
const desktop = screen(8, 2, 40, 25).add(line("M28 27v6M20 34h16"));
const tablet = screen(5, 3, 46, 30).add(disc(47, 18, 1));
const phone = screen(19, 1, 18, 34).add(line("M26.5 31h3", 1.5));
const all = screen(2, 3, 38, 24)
  .add(line("M13 33h14M20 27v6"))
  .cut(box(34, 9, 22, 27))
  .add(screen(37, 11, 17, 24), line("M44 31.5h3", 1.5));

const card = (id: string, color: string, ...drawing: string[]): Sprite => ({
  id: `cc-${id}`,
  width: 27,
  height: 19,
  drawing: paint(box(0, 0, 27, 19, 2.5), color) + drawing.join(""),
});

const cards = [
  card("americanexpress", "#2e77bb", paint(words("AMEX", 13.5, 12.8, 9.5))),
  card(
    "mastercard",
    white,
    paint(disc(10, 9.5, 5.5), "#eb001b"),
    paint(disc(17, 9.5, 5.5), "#f79e1b"),
    paint(disc(10, 9.5, 5.5).within(disc(17, 9.5, 5.5)), "#ff5f00"),
  ),
  card("other", "#8a9499", paint(box(0, 4, 27, 4), "#4d5558"), paint(line("M4 13.5h7", 2))),
  card("visa", white, paint(words("VISA", 13.5, 13, 10.5).skew(10).move(2, 0), "#1a1f71")),
];

const sprites = sheet("sprites.png", 328, 605, [
  {
    x: 0,
    y: 0,
    down: true,
    sprites: [
      action("action-circle-download", 112, download),
      action("action-circle-forward", 112, forward),
      action("action-circle-play", 112, play),
      action("action-circle-resume", 112, resume),
    ],
  },
  {
    x: 112,
    y: 0,
    down: true,
    sprites: [
      ...social("Facebook", "#3b5998", icons.ICON_FACEBOOK),
      ...social("Google", "#d34836", icons.ICON_GOOGLE_PLUS),
      ...social("Twitter", "#1a8cd8", icons.ICON_TWITTER),
    ],
  },
  { x: 116, y: 420, gap: 6, sprites: cards },
  {
    x: 2,
    y: 454,
    gap: 8,
    sprites: [
      device("all", all),
      device("tv", tv),
      device("desktop", desktop),
      device("tablet", tablet),
      device("mobile", phone),
    ],
  },
  { x: 2, y: 498, sprites: [action("action-circle-play-small", 56, play)] },
]);

/** The dots of the busy glyph, going round. */
const spinner = (id: string, size: number, frames: number, fill: string, halo = false) =>
  strip(id, size, frames, (turn) => {
    const dots = fit(icons.ICON_SPINNER.turn(360 * turn), size, size / 2, size / 2);
    return (halo ? paint(dots.grow(1), "#000", 0.35) : "") + paint(dots, fill);
  });

type Stops = [at: number, opacity: number][];

/** A shade that repeats along one side. */
const shade = (id: string, width: number, height: number, stops: Stops, color = "#000"): Picture => {
  const across = width > height;
  const points = stops.map(
    ([at, opacity]) => `<stop offset="${at}" stop-color="${color}" stop-opacity="${opacity}"/>`,
  );
  return {
    id,
    width,
    height,
    drawing:
      `<linearGradient id="shade" x2="${across ? 1 : 0}" y2="${across ? 0 : 1}">${points.join("")}</linearGradient>` +
      `<rect width="${width}" height="${height}" fill="url(#shade)"/>`,
  };
};

/** Fades as a shadow does: fast, then slowly. */
const fading: Stops = [
  [0, 0.45],
  [0.35, 0.18],
  [0.7, 0.05],
  [1, 0],
];
const reversed = (stops: Stops): Stops =>
  stops.map(([at, opacity]): [number, number] => [1 - at, opacity]).reverse();

/** From nothing to black, without an edge at either end. */
const rising: Stops = [
  [0, 0],
  [0.2, 0.08],
  [0.5, 0.45],
  [0.8, 0.88],
  [1, 1],
];

const glyph = (id: string, width: number, height: number, shape: Shape): Picture => {
  const { left, top, width: w, height: h } = shape.bounds;
  const size = Math.min(width / w, height / h);
  return {
    id,
    width,
    height,
    drawing: paint(
      shape
        .move(-left - w / 2, -top - h / 2)
        .scale(size)
        .move(width / 2, height / 2),
    ),
  };
};

export const common = (variant: "mobile" | "tablet"): Picture[] => [
  sprites,
  spinner("spinner.png", 48, 30, white, true),
  spinner("spinner-black.png", 48, 30, white),
  spinner("spinner-classic.png", 22, 19, white),
  spinner("spinner-classic-black.png", 22, 19, blue),
  ...keyboards,
  shade("hero-dropshadow.png", 2, 16, fading),
  variant === "mobile"
    ? shade("hero-carousel-bg.png", 2, 35, rising)
    : shade("hero-carousel-bg.png", 20, 558, rising),
  shade("header-dropshadow.png", 2, 10, fading),
  shade("detail-dropshadow.png", 2, 16, reversed(fading)),
  { id: "blank.png", width: 2, height: 2, drawing: "" },
  { id: "black.png", width: 2, height: 2, drawing: paint(box(0, 0, 2, 2), "#000") },
  ...(variant === "tablet"
    ? [
        glyph("tv-icon-21x18.png", 21, 18, icons.ICON_TYPE_TV),
        glyph("tv-icon-18x16.png", 18, 16, icons.ICON_TYPE_TV),
        glyph("play-icon-13x16.png", 13, 16, icons.ICON_PLAY),
        glyph("movie-icon-29x22.png", 29, 22, icons.ICON_TYPE_MOVIE),
        shade(
          "side-panel-search-background.png",
          2,
          45,
          [
            [0, 0.9],
            [1, 1],
          ],
          deep,
        ),
        shade(
          "side-panel-background.png",
          370,
          2,
          [
            [0, 1],
            [1, 0.95],
          ],
          night,
        ),
        shade("dropshadow-left.png", 10, 2, reversed(fading)),
      ]
    : []),
];
