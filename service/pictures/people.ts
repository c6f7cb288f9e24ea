/*
 * Builds people as strings of SVG markup, out of the tones handed in and a few drawing helpers.
 * There is no z-order but the order of joining, so whatever is added later covers what came
 * before. The upright figures stand around x 50 with their feet near y 99, and some parts reach
 * outside the square from 0 to 100.
 */
import { disc, line, rect, shape } from "./Stage";
import type { Figure } from "./things";

/** A man in a long coat and a hat, seen from behind, with the shadow that he throws. */
export const stranger: Figure = ({ main, side, mark, spark }) =>
  shape("M40 99L-6 118H66L60 99Z", side, 0.45) +
  shape("M38 99L34 62Q32 38 42 32H58Q68 38 66 62L62 99Z", main) +
  shape("M52 32H58Q68 38 66 62L62 99H52Z", side) +
  disc(50, 24, 7.5, main) +
  shape("M34 21Q50 15 66 21Q50 26 34 21Z", main) +
  shape("M41 19Q41 9 50 9T59 19Z", main) +
  rect(41, 16.5, 18, 2.6, spark) +
  line("M50 60V92", mark, 0.7, 0.6);

/**
 * The whole dress is laid down in spark, then its right side is covered in main. Both paths share
 * the same right edge, so a change to one needs the same change in the other.
 */
export const woman: Figure = ({ main, side, mark, spark }) =>
  shape("M30 99Q40 70 42 50Q38 36 46 32H54Q62 36 58 50Q60 70 72 99Z", spark) +
  shape("M54 32Q62 36 58 50Q60 70 72 99H56Q56 60 50 32Z", main) +
  disc(50, 22, 8, main) +
  shape("M41 22Q40 11 50 11Q61 11 60 24Q62 34 66 36Q54 38 52 28Q44 26 41 22Z", main) +
  line("M43 38Q34 50 38 62M57 38Q68 48 74 44", side, 3.6) +
  rect(43, 48, 15, 3, mark);

/**
 * The legs start at y 80, above the hem at 82, and are drawn first so that the hem hides their
 * ends.
 */
export const child: Figure = ({ main, side, mark, spark }) =>
  line("M44 80V97M56 80V97", main, 5) +
  shape("M32 82L42 46H58L68 82Z", spark) +
  shape("M58 46L68 82H54Z", side) +
  line("M43 50L28 40M57 50L72 34", main, 4) +
  disc(50, 36, 10.5, main) +
  shape("M39 34Q42 20 54 24Q64 26 61 38Q54 30 39 34Z", mark);

/**
 * The pole comes last because it has to show on top of the canopy, which is itself drawn over both
 * heads.
 */
export const couple: Figure = ({ main, side, mark, spark }) =>
  shape("M26 99L25 64Q24 46 34 42H42Q51 46 50 64L48 99Z", main) +
  disc(38, 33, 7.5, main) +
  shape("M46 99Q54 76 54 62Q50 50 58 46H64Q72 50 68 62Q70 78 80 99Z", spark) +
  disc(60, 38, 7, side) +
  shape("M53 38Q53 29 61 30Q69 31 68 44Q64 38 53 38Z", main) +
  shape("M4 30Q8 4 50 2Q92 4 96 30Q84 22 73 30Q62 22 50 30Q38 22 27 30Q16 22 4 30Z", mark) +
  line("M50 2V62", main, 1.6);

/**
 * The pack goes first and is wider than the trunk, 30 to 70 against 34 to 66, so a strip shows on
 * either side. Limbs and trunk share one colour and merge.
 */
export const astronaut: Figure = ({ main, side, mark, spark }) =>
  rect(30, 36, 40, 38, side, 6) +
  shape("M34 46Q34 40 42 40H58Q66 40 66 46V74H34Z", main) +
  line("M36 48L20 60L26 74M64 48L80 40L84 26", main, 10) +
  line("M42 72L38 96M58 72L64 94", main, 11) +
  disc(50, 25, 18, main) +
  shape("M37 24Q38 13 50 13T63 24Q62 36 50 36T37 24Z", spark) +
  shape("M40 22Q42 16 49 16Q44 22 43 28Z", mark) +
  rect(42, 50, 16, 10, side, 1.5) +
  disc(46, 55, 1.8, spark) +
  rect(50, 53.5, 6, 3, mark) +
  line("M34 94H43M60 93H70", side, 6);

/**
 * The outer group shrinks and moves everything; the inner one tilts the body alone. The bubbles
 * stand outside the tilt and so rise straight up, from y 26 to -7, while their radius falls from
 * 3.4 to 1.6.
 */
export const diver: Figure = ({ main, side, mark, spark }) =>
  '<g transform="translate(25 11)scale(0.8)">' +
  shape("M96 60L130 44V96L96 70Z", spark, 0.3) +
  '<g transform="rotate(-12 50 55)">' +
  rect(30, 34, 34, 13, spark, 6) +
  shape("M20 60Q22 46 44 46H74Q88 48 88 58Q86 68 70 68H40Z", main) +
  line("M28 60L2 72L-16 64M26 64L4 84L-14 86", main, 7) +
  shape("M-12 58L-34 50L-26 70ZM-12 82L-36 84L-22 98Z", side) +
  line("M70 64L82 80L98 78", main, 6) +
  disc(88, 50, 10, main) +
  rect(90, 44, 10, 9, mark, 3) +
  "</g>" +
  [0, 1, 2, 3]
    .map((index) => disc(92 + (index % 2) * 6, 26 - index * 11, 3.4 - index * 0.6, mark, 0.7))
    .join("") +
  "</g>";

/**
 * The pale band repeats the slope's upper edge, so the two paths must change together.
 */
export const climber: Figure = ({ main, side, mark, spark }) =>
  shape("M-10 99L38 84L70 60L112 30V99Z", side) +
  shape("M38 84L70 60L112 30V44L74 72Z", mark) +
  line("M46 62L40 80M52 62L60 68L58 76", main, 5) +
  shape("M42 64L46 40Q52 34 60 40L58 64Z", spark) +
  rect(37, 40, 10, 18, main, 3) +
  disc(56, 30, 7, main) +
  shape("M48 28Q50 20 58 21Q64 23 63 29Z", spark) +
  line("M56 44L72 46L78 36M74 30L84 40", main, 3.4) +
  line("M60 50Q76 66 108 34", mark, 0.9);

/** A small person far away, who makes the scene look big. */
export const walker: Figure = ({ main, side }) =>
  shape("M49 99L48.5 91L47.5 90Q47 86.5 49.5 86H51Q53 86.5 52.5 90L51.5 91L52 99H51L50.3 93L50 99Z", main) +
  disc(50.2, 84.6, 1.4, main) +
  shape("M49 99L38 104H44L52 99Z", side, 0.5);

/**
 * The raised arm ends at 84 10, exactly where the baton begins; move both or they come apart. The
 * baton's tip lies above y 0.
 */
export const conductor: Figure = ({ main, side, mark, spark }) =>
  line("M44 74L40 99M56 74L60 99", main, 6) +
  shape("M34 80L40 38Q50 32 60 38L66 80L56 74H44Z", main) +
  shape("M45 36H55L50 52Z", mark) +
  shape("M46 38L50 41L54 38V44L50 41L46 44Z", spark) +
  line("M41 42L22 50L10 34M59 42L78 30L84 10", main, 5.5) +
  line("M84 10L100 -8", spark, 1.6) +
  disc(50, 25, 9, main) +
  shape("M40 25Q36 10 50 12Q64 8 62 26Q56 18 40 25Z", side);

export const dancer: Figure = ({ main, side, mark, spark }) =>
  line("M48 66L36 99M56 64L82 76L96 66", main, 4) +
  shape("M24 66Q40 50 46 42H56Q64 52 86 56Q72 72 52 70Q36 74 24 66Z", spark) +
  shape("M52 70Q72 72 86 56Q68 56 58 50Z", mark) +
  shape("M45 44L44 30Q50 26 57 30L57 44Z", main) +
  line("M46 32L28 22L22 4M56 32L74 26L88 12", main, 3.4) +
  disc(51, 18, 6.5, main) +
  disc(52, 9.5, 3.4, side);
