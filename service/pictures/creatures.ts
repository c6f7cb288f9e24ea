import { disc, line, ring, shape } from "./Stage";
import type { Figure } from "./things";

const ellipse = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;

export const wolf: Figure = ({ main, side, spark }) =>
  shape("M24 99Q4 100 6 80Q20 90 31 82Z", side) +
  shape(
    "M22 99Q24 62 42 47Q47 39 46 31L40 16L53 22Q59 14 67 11L84 -2L87 4L77 15L85 13L83 18L71 27Q66 35 67 46Q72 60 68 78L68 93L75 99H58L57 80Q51 84 50 91L55 99Z",
    main,
  ) +
  shape("M22 99Q24 74 36 62Q50 72 50 91L55 99Z", side) +
  shape("M44 21L50 24L48 32Z", side) +
  disc(63, 17.5, 1.7, spark);

export const fox: Figure = ({ main, side, mark, spark }) =>
  shape("M70 99Q104 92 98 58Q96 48 88 52Q86 76 66 80Z", spark) +
  shape("M88 52Q98 46 98 58Q98 66 92 64Q90 58 88 52Z", mark) +
  shape("M30 99Q22 66 44 52H58Q80 66 72 99Z", spark) +
  shape("M42 99Q38 78 50 62Q62 78 58 99Z", mark) +
  shape("M20 12L38 24H62L80 12Q84 34 72 46L50 66L28 46Q16 34 20 12Z", spark) +
  shape("M28 46Q42 44 50 62Q58 44 72 46L50 66Z", mark) +
  shape("M25 18L36 26L28 32ZM75 18L64 26L72 32Z", main) +
  disc(38, 40, 2.8, main) +
  disc(62, 40, 2.8, main) +
  shape("M45.5 60H54.500L50 66.500Z", main) +
  shape("M32 92H44V99H32ZM56 92H68V99H56Z", side);

export const crow: Figure = ({ main, side, spark }) =>
  shape("M66 30Q60 10 42 14Q30 18 30 30L8 36L30 40Q30 62 48 76L96 92Q84 60 66 30Z", main) +
  shape("M50 42Q76 50 96 92L60 82Q46 66 50 42Z", side) +
  shape("M30 30L8 36L30 40Z", side) +
  disc(42, 26, 2.6, spark) +
  line("M52 78L48 98M60 81L58 98M42 99H52M53 99H64", main, 2.4);

export const owl: Figure = ({ main, side, mark, spark }) =>
  shape("M20 14Q32 22 50 20Q68 22 80 14Q88 34 82 56Q86 84 50 96Q14 84 18 56Q12 34 20 14Z", main) +
  shape("M18 56Q24 84 50 96Q22 90 16 66ZM82 56Q76 84 50 96Q78 90 84 66Z", side) +
  disc(35, 38, 14, mark) +
  disc(65, 38, 14, mark) +
  disc(37, 39, 8, spark) +
  disc(63, 39, 8, spark) +
  disc(38, 39, 4.5, main) +
  disc(62, 39, 4.5, main) +
  shape("M45 46L50 58L55 46Z", spark) +
  [66, 74, 82].map((y) => line(`M36 ${y}q4.7 5 9.3 0t9.3 0t9.3 0`, mark, 1.6)).join("") +
  line("M8 97H92", side, 4);

export const heron: Figure = ({ main, side, mark, spark }) =>
  line("M50 74V99M58 74V99M45 99H53M55 99H64", side, 1.6) +
  shape("M30 62Q52 44 92 70Q72 84 46 80Q32 76 30 62Z", main) +
  shape("M48 62Q70 58 92 70Q72 84 52 76Z", side) +
  line("M36 66Q24 52 40 38T40 14", main, 5.5) +
  shape("M36 8Q46 4 48 13Q46 19 37 18Z", main) +
  shape("M37 9L6 19L37 17Z", spark) +
  shape("M44 7Q58 6 64 16Q54 14 46 12Z", side) +
  disc(40.5, 11.5, 1.2, mark);

export const wren: Figure = ({ main, side, mark, spark }) =>
  shape("M74 50L98 14L88 58Z", side) +
  shape("M18 44Q20 24 40 26Q60 26 82 50Q88 78 56 84Q28 84 22 60Z", main) +
  shape("M22 58Q34 82 56 84Q82 82 84 62Q62 74 22 58Z", mark) +
  shape("M46 46Q70 44 84 60Q66 72 50 64Z", side) +
  shape("M20 40L2 40L19 48Z", spark) +
  disc(32, 39, 3, mark) +
  disc(31.4, 39, 1.8, side) +
  line("M22 32Q34 28 44 33", mark, 1.8) +
  line("M48 83L46 98M60 82L60 98", spark, 2.2) +
  line("M4 99H96", side, 3.6);

export const bee: Figure = ({ main, side, mark, spark }) =>
  `<g transform="rotate(-14 50 54)">` +
  ellipse(38, 24, 14.5, 26.5, side) +
  ellipse(62, 22, 14.5, 28.5, side) +
  ellipse(38, 24, 12, 24, mark) +
  ellipse(62, 22, 12, 26, mark) +
  line("M40 44Q36 28 38 8M60 44Q64 26 62 4", side, 1.2) +
  ellipse(52, 62, 38, 25, spark) +
  shape(
    "M38 39.500Q30 62 38 84.500L48 86.800Q41 62 48 37.200ZM58 37.300Q52 62 58 86.700L68 84Q63 62 68 40Z",
    main,
  ) +
  ellipse(16, 62, 15, 16, main) +
  disc(11, 58, 3.6, mark) +
  line("M10 47Q4 34 -6 36M17 46Q16 32 6 28", main, 2.2) +
  shape("M89 58L101 62L89 67Z", main) +
  "</g>";

export const octopus: Figure = ({ main, side, mark, spark }) =>
  [-34, -23, -9, 9, 23, 34]
    .map((x, index) =>
      line(
        `M${50 + x * 0.5} 56Q${50 + x * 1.1} 74 ${50 + x * 0.9} 84T${50 + x * 1.45} ${index % 2 ? 92 : 99}`,
        index % 2 ? side : main,
        8.5,
      ),
    )
    .join("") +
  shape("M18 38Q18 4 50 4T82 38Q82 62 66 66H34Q18 62 18 38Z", main) +
  shape("M50 4Q82 4 82 38Q82 62 66 66H56Q76 40 50 4Z", side) +
  disc(39, 42, 8, mark) +
  disc(61, 42, 8, mark) +
  disc(41, 43, 4, side) +
  disc(63, 43, 4, side) +
  line("M44 56Q50 61 56 56", mark, 2) +
  disc(32, 20, 4, spark) +
  disc(42, 13, 2.5, spark) +
  disc(27, 30, 2, spark);

export const whale: Figure = ({ main, side, mark, spark }) =>
  line("M30 30Q28 12 14 12M30 30Q32 10 46 10M30 30V6", mark, 2.6) +
  shape(
    "M2 62Q4 32 38 32Q70 32 80 56Q84 44 78 30Q90 32 92 42Q98 34 108 36Q104 52 92 56Q88 92 46 92Q6 92 2 62Z",
    main,
  ) +
  shape("M3 66Q30 78 66 72Q84 68 92 56Q88 92 46 92Q6 92 3 66Z", mark) +
  line("M14 78Q34 86 58 82M18 84Q34 90 52 88", main, 1.2) +
  disc(22, 58, 3, spark) +
  shape("M40 66Q52 66 56 84Q44 84 40 66Z", side);

export const fish: Figure = ({ main, side, mark, spark }) =>
  shape("M4 50Q24 22 54 26Q70 28 80 46L98 28Q92 50 98 74L80 56Q70 74 54 76Q24 80 4 50Z", main) +
  shape("M40 27Q50 6 68 30ZM44 75Q52 92 62 73Z", spark) +
  [40, 50, 60].map((x) => line(`M${x} 34q8 16 0 32`, mark, 1.8)).join("") +
  shape("M24 32Q34 50 24 68Q10 60 4 50Q10 40 24 32Z", side) +
  disc(18, 45, 3.4, mark);

export const moth: Figure = ({ main, side, mark, spark }) =>
  [1, -1]
    .map(
      (flip) =>
        `<g transform="translate(50 0)scale(${flip} 1)">` +
        shape("M2 34Q20 4 52 12Q54 40 26 52Q8 54 2 46Z", main) +
        shape("M2 48Q26 50 36 68Q36 92 22 92Q6 76 2 56Z", side) +
        disc(33, 28, 8, mark) +
        disc(33, 28, 4, spark) +
        disc(20, 72, 5, mark) +
        line("M8 44Q28 42 46 20M6 38Q22 26 44 16", mark, 0.9) +
        line("M2 28Q8 12 18 8", main, 1.4) +
        "</g>",
    )
    .join("") +
  ellipse(50, 50, 5.5, 24, spark) +
  line("M45 44H55M45 52H55M46 60H54", main, 1.4);

export const horse: Figure = ({ main, side, mark }) =>
  shape("M14 52Q2 56 4 82Q14 74 18 60Z", side) +
  shape(
    "M16 52Q34 44 58 50L72 26L70 14L78 18L92 36Q92 42 84 42L78 38Q78 54 72 62L76 99H69L62 70Q48 74 34 68L28 99H21L22 72Q12 66 16 52Z",
    main,
  ) +
  shape("M58 50L72 26L70 14L64 22Q56 32 52 48Z", side) +
  line("M36 68L42 99M66 68L58 99", side, 5) +
  disc(80, 30, 1.5, mark);

export const cat: Figure = ({ main, side, mark, spark }) =>
  line("M70 90Q98 92 92 66T98 44", main, 7) +
  shape("M24 99Q20 62 38 50H62Q80 62 76 99Z", main) +
  shape("M24 10L40 22H60L76 10Q82 34 74 46Q64 58 50 58T26 46Q18 34 24 10Z", main) +
  shape("M29 18L38 25L31 30ZM71 18L62 25L69 30Z", spark) +
  shape("M34 36Q39 30 44 36Q39 42 34 36ZM56 36Q61 30 66 36Q61 42 56 36Z", spark) +
  line("M39 33V39M61 33V39", side, 1.8) +
  shape("M47 45H53L50 49Z", mark) +
  line("M20 42L36 45M20 50L36 48M80 42L64 45M80 50L64 48", mark, 0.9);

export const marmot: Figure = ({ main, side, mark, spark }) =>
  shape("M24 99Q16 62 32 44Q30 14 50 12Q70 14 68 44Q84 62 76 99Z", main) +
  shape("M38 99Q34 66 50 58Q66 66 62 99Z", mark) +
  disc(33, 19, 5, side) +
  disc(67, 19, 5, side) +
  disc(42, 30, 2.8, side) +
  disc(58, 30, 2.8, side) +
  ellipse(50, 40, 10, 7.5, mark) +
  ellipse(50, 36, 4, 2.8, side) +
  shape("M47.5 45H52.500V51H47.500Z", spark) +
  line("M32 62Q40 74 48 66M68 62Q60 74 52 66", side, 5);

export const snail: Figure = ({ main, side, mark, spark }) =>
  shape("M2 92Q30 84 40 84L84 82Q90 66 84 52L92 50Q104 76 94 94Q90 99 80 99H10Q2 99 2 92Z", main) +
  line("M86 52L80 34M90 50L96 32", main, 2.4) +
  disc(80, 33, 3, side) +
  disc(96, 31, 3, side) +
  disc(44, 58, 32, spark) +
  line("M44 58Q50 52 54 60Q54 70 42 70Q28 68 28 54Q32 38 50 38Q68 42 66 64Q60 84 40 84", mark, 4) +
  ring(44, 58, 32, side, 2);

/** A shy monster with one eye, mostly hair. */
export const monster: Figure = ({ main, side, mark, spark }) =>
  shape("M22 30Q6 20 8 -4Q22 2 36 18ZM78 30Q94 20 92 -4Q78 2 64 18Z", spark) +
  shape(
    "M50 8C84 8 92 34 92 62L100 74L91 78L98 92L90 94V170H10V94L2 92L9 78L0 74L8 62C8 34 16 8 50 8Z",
    main,
  ) +
  shape("M50 8C84 8 92 34 92 62L100 74L91 78L98 92L90 94V170H66Q84 60 50 8Z", side) +
  disc(50, 48, 21, mark) +
  disc(50, 53, 13, spark) +
  disc(50, 55, 7, main) +
  disc(45, 48, 3.5, mark) +
  line("M36 82Q50 78 64 82", mark, 2.4) +
  shape("M42 81L45 88L48 80ZM53 80L56 88L59 81Z", mark);
