import { disc, line, polygon, rect, shape } from "./Stage";
import type { Figure } from "./things";

export const tree: Figure = ({ main, side, mark, spark }) =>
  shape("M44 99Q48 78 46 60L54 60Q53 78 58 99Z", side) +
  line("M49 72L34 54M51 66L66 50", side, 3) +
  disc(34, 40, 20, main) +
  disc(64, 38, 22, main) +
  disc(50, 24, 22, main) +
  disc(56, 52, 16, main) +
  disc(42, 22, 12, mark, 0.22) +
  disc(28, 36, 9, mark, 0.22) +
  [
    [34, 46],
    [62, 30],
    [48, 16],
    [74, 44],
    [52, 40],
    [26, 34],
    [60, 56],
  ]
    .map(([x = 0, y = 0]) => disc(x, y, 3.2, spark))
    .join("");

export const cactus: Figure = ({ main, side, mark, spark }) =>
  line("M32 66H20Q16 66 16 60V44", main, 9) +
  line("M62 54H76Q81 54 81 47V28", main, 9) +
  rect(36, 8, 24, 92, main, 12) +
  rect(50, 8, 10, 92, side, 5) +
  line("M42 20V96M48 16V96M55 20V96", mark, 0.8, 0.6) +
  disc(48, 7, 5, spark) +
  disc(16, 40, 3.6, spark) +
  disc(81, 24, 3.6, spark);

export const volcano: Figure = ({ main, side, mark, spark }) =>
  [
    [40, 4, 11],
    [56, -8, 14],
    [70, 6, 10],
    [52, 10, 12],
  ]
    .map(([x = 0, y = 0, r = 0]) => disc(x, y, r, mark, 0.7))
    .join("") +
  line("M50 30Q46 6 30 4M52 30Q54 4 66 -6M48 30Q40 16 24 20M54 30Q64 14 80 18", spark, 2.4) +
  shape("M-6 99L38 30Q50 36 62 30L106 99Z", main) +
  shape("M62 30L106 99H60Q70 60 54 34Z", side) +
  shape("M38 30Q50 36 62 30L66 36Q60 44 62 58Q56 50 54 66Q48 52 45 74Q42 54 36 46L34 37Z", spark);

export const marrow: Figure = ({ main, side, mark, spark }) =>
  `<g transform="rotate(-10 50 70)">` +
  shape("M0 72Q2 50 34 50Q74 48 98 60Q106 72 98 84Q74 98 34 94Q2 92 0 72Z", main) +
  line("M4 66Q44 54 99 66M2 74Q50 72 102 74M6 83Q46 90 98 80", mark, 3) +
  shape("M98 66Q112 62 114 54L121 58Q118 74 101 78Z", side) +
  "</g>" +
  shape("M30 40L50 52L70 40V62L50 50L30 62Z", spark) +
  disc(50, 51, 6, mark) +
  line("M46 56L40 76M54 56L62 76", spark, 4);

export const flower: Figure = ({ main, side, mark, spark }) =>
  line("M50 99Q46 76 50 50", main, 3.4) +
  shape("M49 80Q30 82 20 66Q42 60 49 80ZM50 72Q72 72 80 56Q58 52 50 72Z", main) +
  Array.from(
    { length: 10 },
    (_, index) =>
      `<ellipse cx="50" cy="14" rx="7.5" ry="15" fill="${index % 2 ? spark : mark}" transform="rotate(${index * 36} 50 32)"/>`,
  ).join("") +
  disc(50, 32, 9, side) +
  disc(50, 32, 5, main);

export const mushroom: Figure = ({ main, side, mark, spark }) =>
  shape("M38 99Q42 74 40 54H60Q58 74 64 99Z", mark) +
  shape("M54 54H60Q58 74 64 99H54Z", side, 0.4) +
  shape("M4 56Q8 10 50 10T96 56Q74 64 50 62T4 56Z", spark) +
  shape("M50 10Q92 10 96 56Q82 61 66 61.800Q78 34 50 10Z", main, 0.35) +
  [
    [30, 34, 7],
    [52, 24, 6],
    [70, 40, 8],
    [46, 46, 5],
    [18, 48, 4],
  ]
    .map(([x = 0, y = 0, r = 0]) => disc(x, y, r, mark))
    .join("");

export const apple: Figure = ({ main, side, mark, spark }) =>
  shape("M50 28Q66 18 80 26Q96 40 86 66Q74 98 56 96Q50 93 44 96Q26 98 14 66Q4 40 20 26Q34 18 50 28Z", spark) +
  shape("M70 23Q94 34 86 66Q74 98 56 96Q78 70 70 23Z", main, 0.45) +
  shape("M24 36Q30 30 38 31Q26 40 24 54Q20 44 24 36Z", mark) +
  line("M50 30Q50 14 58 6", main, 3.4) +
  shape("M55 16Q70 0 88 8Q76 24 55 16Z", side);

export const planets: Figure = ({ main, side, mark, shade, spark }) =>
  line("M50 -40V8M24 -40V30M78 -40V22M10 -40V62M92 -40V58", main, 0.5) +
  disc(50, 26, 18, spark) +
  shape("M50 8A18 18 0 0 1 50 44Q60 26 50 8Z", main, 0.4) +
  disc(24, 40, 10, shade) +
  `<ellipse cx="24" cy="40" rx="19" ry="4.5" fill="none" stroke="${main}" stroke-width="2.4" transform="rotate(-16 24 40)"/>` +
  disc(78, 34, 12, side) +
  line("M67 30H89M66 36H90M69 42H87", mark, 1.6) +
  disc(10, 68, 6, spark) +
  disc(92, 66, 8, shade) +
  disc(89, 64, 2, side) +
  disc(95, 69, 1.4, side) +
  shape(
    polygon([
      [40, 99],
      [46, 74],
      [54, 74],
      [60, 99],
    ]),
    main,
  ) +
  disc(50, 66, 8, main);
