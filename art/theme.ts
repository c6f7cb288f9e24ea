import { icons } from "./icons";
import { logo } from "./logo";
import { download, mark, play, resume } from "./marks";
import { blue, brand, grey, deep, leaf, night, paint, pale, rose, white } from "./paint";
import { sheet, type Picture, type Sprite } from "./Picture";
import { area, box, disc, type Shape } from "./Shape";

/** Slanted bands of light across a picture. */
const beams = (width: number, height: number, bands: [x: number, width: number, opacity: number][]) => {
  const lean = height * Math.tan(Math.PI / 18);
  return bands
    .map(([x, band, opacity]) =>
      paint(
        area(`M${x + lean} 0h${band}L${x + band} ${height}h${-band}z`).within(box(0, 0, width, height)),
        white,
        opacity,
      ),
    )
    .join("");
};

/** Posters for links that have no picture: shown from their top left corner, with the title at the bottom. */
const packshot = (letter: string, fill: string, shape: Shape): Sprite => ({
  id: `branded-packshot-${letter}`,
  width: 216,
  height: 335,
  drawing:
    paint(box(0, 0, 216, 335), fill) +
    beams(216, 335, [
      [-30, 46, 0.07],
      [40, 18, 0.1],
      [96, 70, 0.05],
    ]) +
    mark(shape, 26, 21, 21, white, 0.9),
});

const states = [
  { state: "", shade: 0 },
  { state: "-down", shade: 0.25 },
  { state: "-over", shade: -0.15 },
];

const buttons = (family: string, width: number, ranks: [name: string, fill: string][]): Sprite[] =>
  ranks.flatMap(([rank, fill]) =>
    states.map(({ state, shade }) => {
      const whole = box(0, 0, width, 46);
      return {
        id: `${family}-${rank}${state}`,
        width,
        height: 46,
        drawing:
          (fill === "none" ? paint(whole.cut(box(1, 1, width - 2, 44)), pale) : paint(whole, fill)) +
          paint(whole, shade > 0 ? "#000" : white, Math.abs(shade)),
      };
    }),
  );

const actionButtons = buttons("action-button", 216, [
  ["none", "none"],
  ["primary", blue],
  ["secondary", deep],
  ["tertiary", grey],
]);
const smallActionButtons = buttons("small-action-button", 154, [
  ["primary", blue],
  ["secondary", deep],
  ["tertiary", grey],
]);

const headingButtons = (level: number, size: number): Sprite[] =>
  [
    { id: `h${level}-button-download`, fill: blue, shape: download },
    { id: `h${level}-button-download-green`, fill: leaf, shape: download },
    { id: `h${level}-button-play`, fill: blue, shape: play },
    { id: `h${level}-button-play-green`, fill: leaf, shape: play },
  ].map(({ id, fill, shape }) => ({
    id,
    width: size,
    height: size,
    drawing:
      paint(disc(size / 2, size / 2, size / 2 - 1), fill) + mark(shape, size * 0.62, size / 2, size / 2),
  }));

const arrows: Sprite[] = [
  { id: "hero-carousel-arrow", width: 48, height: 48, drawing: mark(icons.ICON_ANGLE_DOWN, 36, 24, 24) },
  {
    id: "hero-carousel-arrow-down",
    width: 48,
    height: 48,
    drawing: mark(icons.ICON_ANGLE_DOWN, 36, 24, 24, blue),
  },
];

/** Sits in the lower right corner of a tile, on whatever picture that shows. */
const bookmarks = (id: string, width: number, height: number): Sprite[] => {
  const corner = box(0, 0, width + 8, height + 8, 8);
  const ribbon = (shape: Shape, fill = white) =>
    mark(shape, width * 0.69, width / 2 + 1, height / 2 + 1, fill);
  const sprite = (state: string, plate: string, drawing: string, opacity = 0.75): Sprite => ({
    id: id + state,
    width,
    height,
    drawing: paint(corner, plate, opacity) + drawing,
  });
  return [
    sprite("", night, ribbon(icons.ICON_BOOKMARK_EMPTY)),
    sprite("-busy", night, ribbon(icons.ICON_SPINNER)),
    sprite("-down", blue, ribbon(icons.ICON_BOOKMARK_EMPTY), 1),
    sprite("-over", deep, ribbon(icons.ICON_BOOKMARK_EMPTY), 1),
    sprite("-selected", blue, ribbon(icons.ICON_BOOKMARK), 1),
    sprite("-selected-down", night, ribbon(icons.ICON_BOOKMARK)),
    sprite("-selected-over", deep, ribbon(icons.ICON_BOOKMARK), 1),
  ];
};

const bookmarkBadge: Sprite = {
  id: "bookmark-badge-icon",
  width: 23,
  height: 21,
  drawing: paint(box(0, 0, 23, 21, 4), blue) + mark(icons.ICON_BOOKMARK, 17, 11.5, 10.5),
};

const [h1, h2, h3, h4] = [
  headingButtons(1, 90),
  headingButtons(2, 60),
  headingButtons(3, 42),
  headingButtons(4, 34),
];
const large = bookmarks("bookmark-icon", 36, 42);
const small = bookmarks("bookmark-icon-small", 32, 32);

const sprites = sheet("theme.png", 1595, 335, [
  {
    x: 0,
    y: 0,
    sprites: [
      packshot("a", rose, icons.ICON_TYPE_TV),
      packshot("b", blue, icons.ICON_TYPE_MOVIE),
      packshot("c", grey, icons.ICON_STAR),
    ],
  },
  { x: 648, y: 0, down: true, sprites: actionButtons.slice(0, 7) },
  { x: 864, y: 0, down: true, sprites: actionButtons.slice(7) },
  { x: 866, y: 238, gap: 2, sprites: h1.slice(0, 2) },
  { x: 1050, y: 234, down: true, gap: 2, sprites: large.slice(0, 2) },
  { x: 1090, y: 0, down: true, sprites: smallActionButtons.slice(0, 7) },
  { x: 1246, y: 0, down: true, sprites: smallActionButtons.slice(7) },
  { x: 1246, y: 96, down: true, gap: 2, sprites: h1.slice(2) },
  { x: 1338, y: 96, down: true, gap: 2, sprites: h2.slice(0, 3) },
  { x: 1246, y: 284, gap: 2, sprites: h3 },
  { x: 1402, y: 0, gap: 2, sprites: [...h2.slice(3), ...arrows] },
  { x: 1572, y: 0, sprites: [bookmarkBadge] },
  { x: 1402, y: 62, gap: 2, sprites: h4 },
  { x: 1402, y: 98, gap: 2, sprites: large.slice(2) },
  { x: 1402, y: 142, gap: 2, sprites: small.slice(0, 5) },
  { x: 1402, y: 176, gap: 2, sprites: small.slice(5) },
]);

const badge = (id: string, size: number, shape: Shape): Picture => ({
  id,
  width: size,
  height: size,
  drawing:
    paint(disc(size / 2, size / 2, size * 0.44), night, 0.6) +
    paint(disc(size / 2, size / 2, size * 0.4), blue) +
    mark(shape, size * 0.52, size / 2, size / 2),
});

const face = disc(132, 134, 122);
const avatar =
  paint(face, brand) +
  paint(
    disc(132, 106, 42)
      .add(disc(132, 256, 92))
      .within(face),
  ) +
  paint(disc(132, 134, 131).cut(disc(132, 134, 121)));

/** The name between two rows of posters that lean like the headings. */
const banner = (width: number, height: number): string => {
  const [across, down, gap] = [height * 0.4, height * 0.56, height / 40];
  const fills = [blue, deep, rose, grey, deep];
  const posters = [-down + height * 0.3, height * 0.7].flatMap((top, row) =>
    Array.from({ length: Math.ceil(width / across) + 1 }, (_, column) => {
      const poster = box((column - 0.8 + row * 0.4) * (across + gap), top, across, down, 6);
      return paint(poster.skew(10).move(height / 10, 0), fills[(column + row * 2) % fills.length], 0.7);
    }),
  );
  return (
    paint(box(0, 0, width, height), "#001520") + posters.join("") + logo(width / 2, height / 2, height * 0.19)
  );
};

const background =
  `<linearGradient id="night" x2="0" y2="1"><stop stop-color="#04344a"/><stop offset="0.45" stop-color="${night}"/><stop offset="1" stop-color="#000d14"/></linearGradient>` +
  `<rect width="1280" height="720" fill="url(#night)"/>` +
  beams(1280, 720, [
    [60, 190, 0.02],
    [330, 90, 0.025],
    [500, 210, 0.03],
    [760, 60, 0.035],
    [930, 240, 0.02],
  ]);

export const theme = (variant: "mobile" | "tablet"): Picture[] => {
  const [bannerWidth, bannerHeight] = variant === "mobile" ? [1302, 489] : [1020, 341];
  return [
    { id: "user.png", width: 264, height: 268, scale: 1, drawing: avatar },
    { id: "user-icon.png", width: 120, height: 116, scale: 1, drawing: mark(icons.ICON_USER, 108, 60, 58) },
    { id: "theme/logo.png", width: 684, height: 136, scale: 1, drawing: logo(342, 68, 96) },
    {
      id: "theme/homepage_banner.png",
      width: bannerWidth,
      height: bannerHeight,
      scale: 1,
      drawing: banner(bannerWidth, bannerHeight),
    },
    {
      id: "bookmark.png",
      width: 192,
      height: 275,
      scale: 1,
      drawing: mark(icons.ICON_BOOKMARK_EMPTY, 220, 96, 137.5),
    },
    badge("badge-resume.png", 63, resume),
    badge("badge-resume-30x30.png", 30, resume),
    badge("badge-play.png", 63, play),
    badge("badge-play-30x30.png", 30, play),
    { id: "background.jpg", width: 1280, height: 720, drawing: background },
    sprites,
  ];
};
