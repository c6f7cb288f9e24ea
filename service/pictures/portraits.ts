/*
 * Composes heads as SVG markup in two ways. Those from the front pass their features to front,
 * which draws neck, coat and face first and then calls the features with the same tones. Those in
 * profile start from one shared outline and lay hair, hats and collars over it. Later pieces cover
 * earlier ones throughout, and front runs while the module loads, so it has to be defined above
 * the heads that use it.
 */
import { disc, line, rect, ring, shape } from "./Stage";
import type { Figure } from "./things";

/*
 * Heads, large enough for a poster: from the front, with the light from the left, or cut out in profile.
 * The shoulders go on below the ground, since some scenes cover the feet of their figures.
 */

/** A head from the front: neck, coat and face with its shadow side, then the features in `rest`. */
const front =
  (rest: Figure): Figure =>
  (tones) =>
    shape("M39 62H61V88L50 98L39 88Z", tones.shade) +
    shape("M40 84Q6 92 -2 114V170H102V114Q94 92 60 84L50 94Z", tones.main) +
    shape("M60 84Q94 92 102 114V170H64Z", tones.side) +
    shape("M50 10C30 10 25 26 26 44C27 62 38 79 50 79S73 62 74 44C75 26 70 10 50 10Z", tones.skin) +
    shape("M50 10C70 10 75 26 74 44C73 62 62 79 50 79V62L57 58L50 36Z", tones.shade) +
    rest(tones);

/** Draws a pair, such as eyes, equally far to the left and right of the face's middle. */
const twice = (aside: number, draw: (x: number) => string) => draw(50 - aside) + draw(50 + aside);
/**
 * Puts the eyes at x 39 and 61. Heads with glasses rely on these places.
 */
const eyes = (colour: string) => twice(11, (x) => disc(x, 45, 2.4, colour));
/**
 * The control point at y 72 pulls the curve down to 69.5 in the middle, half of the way.
 */
const smile = (colour: string) => line("M42 67Q50 72 58 67", colour, 1.8);
/**
 * Spans 26 to 74, the full width of the face, and is mirrored about x 50.
 */
const moustache = (colour: string) =>
  shape(
    "M50 59Q58 55 64 62Q69 66 74 62Q70 72 60 70Q53 69 50 64Q47 69 40 70Q30 72 26 62Q31 66 36 62Q42 55 50 59Z",
    colour,
  );

/**
 * The cap is built from the crown outwards: crown, its shaded right half, band, then the peak,
 * which overlaps the band's lower edge. The pair helper, given two discs per side, yields four
 * buttons, at x 42 and 58 and at y 104 and 116.
 */
export const stationmaster = front(
  ({ main, side, mark, spark }) =>
    eyes(main) +
    moustache(mark) +
    shape("M14 12Q50 -14 86 12L77 30Q50 20 23 30Z", main) +
    shape("M50 -1Q72 1 86 12L77 30Q64 25 50 25Z", side) +
    shape("M23 30Q50 20 77 30L76 24Q50 14 24 24Z", spark) +
    shape("M22 31Q50 20 78 31Q70 40 50 38T22 31Z", main) +
    disc(50, 9, 5, spark) +
    line("M50 96V130", side, 1.6) +
    twice(8, (x) => disc(x, 104, 2.4, spark) + disc(x, 116, 2.4, spark)),
);

/**
 * The hair begins at y 24, under the hat's lower edge, and must be drawn before it so that no gap
 * shows. The hat's shaded side is a thin layer of the side tone, not a solid area, so the hat
 * still reads as one pale piece. Its top reaches to about y -25, well above the face.
 */
export const chef = front(
  ({ main, side, mark, spark }) =>
    shape("M25 44Q20 60 28 66Q26 40 32 30H68Q74 40 72 66Q80 60 75 44L74 24H26Z", main) +
    line("M33 40Q39 36 45 40M55 40Q61 36 67 40", main, 2.2) +
    eyes(main) +
    shape("M45 68Q50 65 55 68Q50 73 45 68Z", main) +
    shape("M27 28V8Q8 4 12 -12Q20 -26 36 -18Q50 -32 64 -18Q80 -26 88 -12Q92 4 73 8V28Q50 20 27 28Z", mark) +
    shape("M64 -18Q80 -26 88 -12Q92 4 73 8V28Q66 25 58 24Q60 0 64 -18Z", side, 0.25) +
    line("M38 10V20M50 8V18M62 10V20", side, 1.2, 0.6) +
    shape("M38 84L50 96L62 84L66 94L50 106L34 94Z", spark),
);

/**
 * The rings use the same distance of 11 from the middle as the eyes, which keeps each eye inside
 * its lens. The crown's T command mirrors the control point 22 -10 to 78 -10, the very point that
 * the shaded half spells out, so both edges coincide. The brim follows the band because it
 * overlaps it.
 */
export const gentleman = front(
  ({ main, side, mark, spark }) =>
    shape("M25 46Q24 34 28 26H72Q76 34 75 46L70 34H30Z", main) +
    twice(11, (x) => ring(x, 46, 8, main, 2)) +
    line("M47 45Q50 43 53 45", main, 2) +
    eyes(main) +
    line("M45 68H55", main, 1.8) +
    shape("M25 24Q22 -10 50 -10T75 24Z", main) +
    shape("M50 -10Q78 -10 75 24H56Q64 4 50 -10Z", side) +
    shape("M24 13H76L75.500 21H24.500Z", spark) +
    shape("M10 22Q50 14 90 22Q86 30 50 29T10 22Z", main) +
    shape("M40 85L50 97L60 85L64 140H36Z", mark) +
    shape("M50 92L36 85V101L50 95L64 101V85Z", spark),
);

/**
 * No eyes are drawn: the dark area from y 28 to 50 covers the place where they would be. The
 * collar has the coat's colour and would vanish into it without the thin outline in mark.
 */
export const detective = front(
  ({ main, side, mark, spark }) =>
    shape("M26 28H74Q75 40 73 50Q50 43 27 50Q25 40 26 28Z", main) +
    line("M44 68L56 67", main, 1.8) +
    shape("M24 24Q26 -8 40 -8Q50 -2 60 -8Q74 -8 76 24Z", main) +
    shape("M60 -8Q74 -8 76 24H58Q62 8 60 -8Z", side) +
    shape("M24.500 14H75.500L76 24H24Z", spark) +
    shape("M0 30Q22 18 50 18T100 30Q78 36 50 35T0 30Z", main) +
    shape("M38 70L14 88L34 112L50 96L66 112L86 88L62 70L64 84L50 98L36 84Z", main) +
    line("M38 72L16 88L34 110L50 96L66 110L84 88L62 72", mark, 1.1, 0.7),
);

/** A boy with a crown too large for him. */
export const boyKing = front(
  ({ main, side, mark, skin, spark }) =>
    shape("M23 50Q14 46 15 54Q17 64 27 62ZM77 50Q86 46 85 54Q83 64 73 62Z", skin) +
    smile(main) +
    shape("M18 44L8 0L30 18L50 -14L70 18L92 0L82 44Q50 54 18 44Z", spark) +
    shape("M50 -14L70 18L92 0L82 44Q66 49 50 49Z", main, 0.22) +
    disc(8, -1, 4.5, mark) +
    disc(50, -16, 5, mark) +
    disc(92, -1, 4.5, mark) +
    [30, 50, 70]
      .map((x, at) => shape(`M${x} ${at === 1 ? 31 : 29}l4.500 5.500l-4.500 5.500l-4.500 -5.500Z`, mark))
      .join("") +
    shape("M40 84Q6 92 -2 114V120Q50 84 102 120V114Q94 92 60 84L50 92Z", side) +
    [8, 24, 40, 60, 76, 92].map((x) => line(`M${x} ${94 + Math.abs(x - 50) * 0.24}v5`, mark, 2)).join(""),
);

/**
 * Only the cap sits in the tilted group, turned by 10 degrees about 50 10; the strap is drawn
 * upright on top of it. The faint rectangle from 56 to 72 ends at the cap's right edge and shades
 * that side. Each of the three button rows is two discs joined by a line.
 */
export const bellhop = front(
  ({ main, side, mark, spark }) =>
    shape("M24 48Q20 22 36 12H64Q80 22 76 48Q74 34 66 28Q50 34 34 28Q26 34 24 48Z", main) +
    line("M34 45Q39 41 44 45M56 45Q61 41 66 45", main, 2.2) +
    smile(main) +
    `<g transform="rotate(-10 50 10)">${rect(28, -8, 44, 24, spark, 3)}${rect(28, 8, 44, 5, mark)}${rect(56, -8, 16, 24, main, 3, 0.25)}</g>` +
    line("M30 20Q28 60 50 82", main, 1.4) +
    [100, 112, 124]
      .map((y) => disc(36, y, 3, spark) + disc(64, y, 3, spark) + line(`M36 ${y}H64`, spark, 1))
      .join("") +
    shape("M39 82L50 94L61 82L62 90L50 101L38 90Z", side),
);

/**
 * The curls follow an arch: the outer ones lie at y 33, the inner ones at 30.6. There are two
 * pairs of round glasses, one up on the strap at y 19 and one before the eyes at 49. The lower
 * pair brings its own pupils, as the shared eyes would sit too high for it.
 */
export const grandmother = front(
  ({ main, side, mark, spark }) =>
    shape("M22 60Q14 8 50 6Q86 8 78 60L72 68Q76 40 68 32Q50 24 32 32Q24 40 28 68Z", main) +
    shape("M50 6Q86 8 78 60L72 68Q76 40 68 32Q60 28 50 28Z", side) +
    [30, 38, 46, 54, 62, 70].map((x) => disc(x, 33 - (1 - Math.abs(x - 50) / 20) * 3, 5, mark)).join("") +
    line("M20 20H80", main, 7) +
    twice(13, (x) => disc(x, 19, 11, main) + disc(x, 19, 8, spark)) +
    shape("M32 17Q34 12 40 13L33 22ZM58 17Q60 12 66 13L59 22Z", mark, 0.8) +
    twice(11, (x) => ring(x, 49, 7, main, 1.4) + disc(x, 49, 2, main)) +
    line("M46 48H54", main, 1.4) +
    smile(main) +
    shape("M36 84L50 92L64 84L72 98L84 134H70L54 100L30 108L28 96Z", spark),
);

/**
 * The ruff is nine discs, 10 apart with a radius of 9, so they overlap into one band. The parabola
 * lets it hang from y 92 at the ends to 99 in the middle. Eight strokes stand halfway between
 * neighbouring discs, at x 15 to 85, and must keep that half step if the spacing changes.
 */
export const actor = front(
  ({ main, side, mark, spark }) =>
    shape("M24 50Q20 18 50 12Q80 18 76 50Q72 34 50 30Q28 34 24 50Z", main) +
    line("M33 40L45 43M67 40L55 43", main, 2.4) +
    eyes(main) +
    moustache(main) +
    shape("M45 72H55L50 84Z", main) +
    shape("M16 22Q20 -4 54 -4Q82 -2 84 22Q50 10 16 22Z", main) +
    shape("M54 -4Q82 -2 84 22Q70 16 56 15Z", side) +
    shape("M66 10Q60 -24 92 -34Q112 -28 106 -14Q90 -18 82 -4Q76 4 78 14Z", spark) +
    Array.from({ length: 9 }, (_, at) =>
      disc(10 + at * 10, 92 + 7 * (1 - ((at - 4) / 4) ** 2), 9, mark),
    ).join("") +
    Array.from({ length: 8 }, (_, at) =>
      line(`M${15 + at * 10} ${90 + 7 * (1 - ((at - 3.5) / 4) ** 2)}v14`, side, 1.2),
    ).join(""),
);

/**
 * Three layers of water come last and hide the coat from the chin down, each 13 lower than the one
 * before and in front of it. One repeat is 60 wide, a crest and a trough, so 14 of them run from
 * -405 to 435, far past the head on both sides.
 */
export const swimmer = front(
  ({ main, side, mark, spark }) =>
    shape("M25 38Q22 2 50 2T75 38Q50 26 25 38Z", main) +
    shape("M50 2Q78 2 75 38Q66 34 58 32Q62 12 50 2Z", side) +
    line("M24 44H76", main, 3) +
    twice(12.5, (x) => rect(x - 9.5, 37, 19, 14, main, 6) + rect(x - 7, 39.5, 14, 9, spark, 4)) +
    shape("M33 47L39 40H43L36 47ZM58 47L64 40H68L61 47Z", mark, 0.8) +
    line("M45 68H55", main, 2) +
    [spark, side, main]
      .map((colour, at) => shape(`M-405 ${78 + at * 13}${"q15 -8 30 0t30 0".repeat(14)}V170H-405Z`, colour))
      .join(""),
);

/**
 * The eyes are closed, two curves that sag, so the shared eyes are left out. The cushions, 20 to
 * 26 and 74 to 80, overlap the inner edges of the cups and touch the sides of the face; they
 * therefore follow the cups.
 */
export const listener = front(
  ({ main, side, mark, spark }) =>
    shape("M22 74Q10 6 50 4Q90 6 78 74L70 66Q78 38 64 26Q44 42 29 34Q24 50 30 66Z", main) +
    line("M33 47Q39 51 45 47M55 47Q61 51 67 47", main, 2.2) +
    shape("M45 67Q50 64 55 67Q50 72 45 67Z", main) +
    line("M19 44Q14 -6 50 -6T81 44", spark, 5) +
    twice(32.5, (x) => rect(x - 6.5, 36, 13, 26, spark, 5)) +
    twice(27, (x) => rect(x - 3, 38, 6, 22, side, 2)) +
    shape("M38 84L50 95L62 84L66 92L50 106L34 92Z", mark),
);

/**
 * Head, neck and shoulders in a single outline that looks to the right, with the nose's tip at 83
 * 48. Hair, hats and collars of all the profiles are fitted to these numbers, so a change here
 * shifts the fit of each.
 */
const PROFILE =
  "M46 6Q68 5 73 24Q75 29 73 34Q78 43 83 48Q83 52 77 52Q80 54 79 57L76 59Q80 61 77 65Q76 67 77 70Q76 79 65 78Q58 78 58 84L60 92Q92 98 99 122V170H1V122Q6 100 33 92Q37 82 31 72Q18 56 20 34Q24 7 46 6Z";

/** A woman with two long pins in her hair. */
export const hostess: Figure = ({ main, side, mark, spark }) =>
  shape(PROFILE, main) +
  disc(30, 0, 17, main) +
  shape("M72 22Q50 26 42 48Q34 62 24 62Q8 40 22 16Q40 -4 66 10Z", main) +
  line("M2 -12L62 16M10 12L54 -18", spark, 2.2) +
  disc(2, -12, 3.6, spark) +
  disc(54, -18, 3.6, spark) +
  line("M62 16V26", spark, 0.9) +
  disc(62, 28, 2, mark) +
  line("M42 46Q40 52 42 58", spark, 1.2) +
  disc(42, 61, 2.6, spark) +
  shape("M33 92L58 116L62 92L74 96L56 130L22 96Z", mark) +
  line("M70 34Q66 36 63 33", mark, 1.4) +
  shape("M77 56Q74 57 72 59Q75 61 77 61Z", spark) +
  line("M30 -12Q20 0 32 12", side, 1.4);

/**
 * The chequers follow the curve of the band: the first and last squares lie at y 14.5, the three
 * between them at 13.
 */
export const constable: Figure = ({ main, side, mark, spark }) =>
  shape(PROFILE, main) +
  shape("M20 40Q10 54 18 64Q26 70 34 66Q42 50 46 28H22Z", spark) +
  shape("M16 28Q14 -8 46 -10Q72 -8 74 18L92 26Q84 31 70 28Q44 24 16 28Z", main) +
  shape("M17 16Q44 8 74 16L75 23Q44 16 16 24Z", mark) +
  [22, 32, 42, 52, 62].map((x, at) => rect(x, 14.5 - (at % 4 ? 1.5 : 0), 5, 4, main)).join("") +
  disc(62, 3, 4.5, spark) +
  line("M70 36Q66 38 63 35", mark, 1.4) +
  shape("M33 92L56 112L60 92L66 94L58 124L26 95Z", mark) +
  shape("M56 110L50 118L56 140L62 118Z", spark) +
  line("M10 112L30 104", side, 2);

/** A smaller head in profile at another place; `rest` holds its hair and clothes. */
const beside = (x: number, y: number, scale: number, colour: string, rest: string) =>
  `<g transform="translate(${x} ${y})scale(${scale})">${shape(PROFILE, colour)}${rest}</g>`;

/** A couple in profile: he looks at her, she looks ahead. */
export const pair: Figure = ({ main, side, mark, shade }) =>
  beside(
    38,
    10,
    0.86,
    mark,
    shape("M33 92Q44 100 60 92Q92 98 99 122V170H1V122Q6 100 33 92Z", shade) +
      shape("M73 24Q50 24 44 48Q42 70 22 78Q2 62 12 30Q20 0 50 0Q72 4 73 24Z", side),
  ) +
  beside(
    -22,
    10,
    0.86,
    main,
    shape("M74 26Q60 26 48 30Q46 50 34 54Q14 50 18 24Q28 -2 56 2Q76 6 74 26Z", main) +
      line("M48 38Q42 42 47 50", mark, 1.6),
  );

/**
 * Three equal heads run from back to front, each 22 further left and 10 lower than the last. The
 * order matters, because the nearer shoulders have to cover the ones behind.
 */
export const sisters: Figure = ({ main, side, mark, spark }) => {
  // The hair takes the head's own colour, so both become one silhouette. The line along the neck
  // is the sole detail in another tone.
  const sister = (x: number, y: number, colour: string, hair: string) =>
    beside(x, y, 0.8, colour, shape(hair, colour) + line("M33 92Q44 100 60 92", mark, 1.6));
  return (
    sister(24, -2, side, "M30 10Q10 10 8 28Q22 30 30 22Z") +
    sister(2, 8, spark, "M22 24Q6 50 16 84Q34 80 36 60Z") +
    sister(-20, 18, main, "M22 18Q0 8 2 -8Q24 -16 40 8Z")
  );
};
