import { disc, line, rect, ring, shape } from "./Stage";

/** The colours of a figure: its body, the side away from the light, what is drawn on it, and a highlight. */
export interface Tones {
  main: string;
  side: string;
  mark: string;
  spark: string;
  /** A face in the light, and its shadow. */
  skin: string;
  shade: string;
}

/** Draws within 100 by 100; the feet stand at the bottom, the middle is 50. */
export type Figure = (tones: Tones) => string;

export const lighthouse: Figure = ({ main, side, spark }) =>
  shape("M50 22L-750 -123V182Z", spark, 0.28) +
  shape("M50 22L850 -109V153Z", spark, 0.4) +
  shape("M14 100Q22 88 36 90T66 88T90 100Z", side) +
  shape("M40 92L44 32H56L60 92Z", main) +
  shape("M50 32H56L60 92H52Z", side) +
  shape("M42.9 48H57.1L57.9 60H42.1ZM41.3 72H58.7L59.4 83H40.6Z", spark) +
  rect(40, 29, 20, 3.4, side) +
  rect(44.5, 16, 11, 13, spark) +
  line("M50 16V29", main, 0.9) +
  shape("M42.5 16.6Q50 4 57.5 16.6Z", main) +
  line("M50 10V4", main, 1) +
  shape("M62 92V82L70 76L78 82V92Z", main) +
  rect(67.5, 84, 4, 4, spark);

export const boat: Figure = ({ main, side, shade, spark }) =>
  shape("M52 8V74H86Q82 34 52 8Z", shade) +
  shape("M52 8V74H66Q66 34 52 8Z", spark) +
  shape("M48 16V74H18Q28 42 48 16Z", side) +
  line("M50 4V82", main, 1.8) +
  shape("M12 78H90Q84 96 70 98H32Q18 96 12 78Z", main) +
  shape("M12 78H90L88.6 82.6H13.8Z", side) +
  shape("M50 4L62 7L50 10Z", spark);

export const steamer: Figure = ({ main, side, mark, shade, spark }) =>
  shape("M58 30Q64 16 78 18T104 6Q98 24 82 25T62 32Z", mark, 0.55) +
  shape("M2 74H98Q94 92 84 98H16Q6 90 2 74Z", main) +
  rect(18, 60, 62, 14, shade) +
  rect(26, 50, 44, 10, side) +
  shape("M34 50L35.6 30H44.4L46 50ZM54 50L55.6 30H64.4L66 50Z", spark) +
  shape("M35.6 30H44.4L44.8 35H35.2ZM55.6 30H64.4L64.8 35H55.2Z", main) +
  [22, 32, 42, 52, 62, 72].map((x) => disc(x + 1, 67, 1.9, main)).join("") +
  rect(2, 74, 96, 3, spark);

export const train: Figure = ({ main, side, mark, spark }) =>
  shape("M44 20Q34 6 20 10T-14 -2Q-8 16 10 16T40 24Z", mark, 0.5) +
  disc(50, 55, 30, side) +
  disc(50, 55, 26.5, main) +
  shape("M44 30L45.5 14H54.5L56 30Z", main) +
  rect(42, 10, 16, 5, side) +
  disc(50, 40, 7, spark) +
  ring(50, 40, 7, side, 1.6) +
  line("M30 60H70", mark, 1.2) +
  ring(50, 56, 15, side, 1.2) +
  shape("M22 78H78L86 98H14Z", main) +
  shape("M30 80L24 96M38 80L35 96M50 80V96M62 80L65 96M70 80L76 96", "none") +
  line("M31 81L26 96M40 81L38 96M50 81V96M60 81L62 96M69 81L74 96", mark, 1.4) +
  disc(27, 74, 3, spark) +
  disc(73, 74, 3, spark);

export const plane: Figure = ({ main, side, mark, spark }) =>
  shape("M4 58Q30 42 74 40Q92 40 98 48Q92 57 74 58L30 64Q10 68 4 58Z", main) +
  shape("M4 58Q30 60 74 56Q92 54 98 48Q92 57 74 58L30 64Q10 68 4 58Z", side) +
  shape("M6 56L-2 34H10L24 50Z", spark) +
  shape("M42 54L22 84H34L66 54Z", side) +
  shape("M48 44L38 22H46L66 43Z", main) +
  [38, 46, 54, 62, 70].map((x) => disc(x, 49.5 - (x - 38) * 0.06, 1.5, mark)).join("") +
  shape("M80 43Q90 43 94 47H82Z", mark);

export const car: Figure = ({ main, side, mark, spark }) =>
  shape("M4 76Q4 66 16 64L30 48Q34 44 42 44H62Q70 44 76 52L82 62L94 66Q98 68 98 78V88H4Z", main) +
  shape("M34 62L42 50Q44 48.5 47 48.500H53V62ZM57 62V48.500H62Q67 48.5 70 53L75 62Z", mark) +
  rect(4, 76, 94, 5, side) +
  disc(26, 88, 11, side) +
  disc(26, 88, 5, mark) +
  disc(76, 88, 11, side) +
  disc(76, 88, 5, mark) +
  shape("M92 68L98 70V75H90Z", spark) +
  shape("M98 70L150 62V88L98 75Z", spark, 0.35);

export const bicycle: Figure = ({ main, spark, mark }) =>
  ring(22, 78, 19, main, 3) +
  ring(78, 78, 19, main, 3) +
  ring(22, 78, 15.5, mark, 0.5) +
  ring(78, 78, 15.5, mark, 0.5) +
  line("M22 78L38 48H70L50 78H22M50 78L35 42M78 78L66 38", spark, 3) +
  line("M28 41H42M66 38L62 33H74Q80 34 78 40", main, 3) +
  disc(50, 78, 4, main) +
  line("M50 78L55 88M51.5 88H58.5", main, 2) +
  shape("M66 44H86L83 57H69Z", mark) +
  line("M68 48H85M70 53H84", main, 0.8);

export const rocket: Figure = ({ main, side, mark, spark }) =>
  shape("M42 84Q50 116 58 84Z", spark) +
  shape("M45 84Q50 102 55 84Z", mark) +
  shape("M34 62L20 86L36 80ZM66 62L80 86L64 80Z", side) +
  shape("M50 2Q72 26 68 62L62 84H38L32 62Q28 26 50 2Z", main) +
  shape("M50 2Q72 26 68 62L62 84H54Q64 40 50 2Z", side) +
  shape("M50 2Q60 12 64 26H36Q40 12 50 2Z", spark) +
  disc(50, 42, 9, mark) +
  ring(50, 42, 9, side, 2) +
  rect(38, 66, 24, 3, mark);

export const balloon: Figure = ({ main, side, mark, spark }) =>
  shape("M50 2C84 2 92 36 78 54Q68 66 60 74H40Q32 66 22 54C8 36 16 2 50 2Z", main) +
  shape("M50 2C70 2 74 36 66 56Q60 68 56 74H44Q40 68 34 56C26 36 30 2 50 2Z", spark) +
  shape("M50 2C57 2 60 36 55.5 74H44.500C40 36 43 2 50 2Z", mark) +
  line("M41 75L44 88M59 75L56 88", side, 0.9) +
  shape("M42 87H58L56 98H44Z", side) +
  rect(41, 86, 18, 2.6, main);

export const submarine: Figure = ({ main, side, mark, spark }) =>
  shape("M6 68Q10 50 34 50H66Q92 50 96 68Q92 86 66 86H34Q10 86 6 68Z", main) +
  shape("M6 68H96Q92 86 66 86H34Q10 86 6 68Z", side) +
  shape("M36 50L39 34H60L64 50Z", main) +
  line("M50 34V20H59", main, 3) +
  rect(57, 17.5, 4, 5, spark) +
  [30, 46, 62].map((x) => disc(x, 64, 5.5, spark) + ring(x, 64, 5.5, mark, 1.4)).join("") +
  shape("M6 60L-4 50V86L6 76Z", side) +
  shape("M94 62L150 40V104L94 74Z", spark, 0.25);

export const umbrella: Figure = ({ main, side, mark, spark }) =>
  shape(
    "M4 48Q8 10 50 8Q92 10 96 48Q88 40 80.7 48Q73 40 65.3 48Q58 40 50 48Q42 40 34.7 48Q27 40 19.3 48Q12 40 4 48Z",
    main,
  ) +
  shape("M50 8Q30 20 34.7 48Q42 40 50 48Q58 40 65.3 48Q70 20 50 8Z", spark) +
  line("M50 3V88Q50 97 59 97T67 89", side, 3) +
  line("M50 10Q22 22 19.3 47M50 10Q78 22 80.7 47", mark, 0.7);

export const teapot: Figure = ({ main, side, mark, spark }) =>
  line("M76 48Q98 44 94 64T72 80", main, 6) +
  shape("M28 66Q10 62 8 42L2 36L14 34Q20 52 34 50Z", main) +
  shape("M22 64Q22 38 50 36Q80 38 80 64Q80 90 62 94H40Q22 90 22 64Z", main) +
  shape("M62 40Q80 46 80 64Q80 90 62 94H54Q76 80 62 40Z", side) +
  shape("M30 41Q50 28 70 41Q50 47 30 41Z", side) +
  disc(50, 30, 5, spark) +
  shape("M24 56H78.500L80 68H22Z", mark) +
  [30, 40, 50, 60, 70].map((x) => shape(`M${x} 57.500l4 4.500l-4 4.500l-4 -4.500Z`, spark)).join("") +
  rect(38, 93, 26, 4, side, 1) +
  line("M4 28q-6 -8 0 -14t0 -14M14 26q-6 -7 0 -12t0 -12", mark, 1.8, 0.7);

export const cup: Figure = ({ main, side, mark, spark }) =>
  line("M38 40q-8 -10 0 -18t0 -18M52 38q-8 -10 0 -18t0 -18M66 40q-8 -10 0 -18t0 -18", mark, 2.6, 0.6) +
  line("M78 58Q96 56 92 70T72 82", main, 5) +
  shape("M20 50H82Q82 82 66 90H36Q20 82 20 50Z", main) +
  shape("M66 50H82Q82 82 66 90H56Q72 78 66 50Z", side) +
  '<ellipse cx="51" cy="50" rx="31" ry="5.5" fill="' +
  side +
  '"/>' +
  '<ellipse cx="51" cy="50.6" rx="27" ry="3.8" fill="' +
  spark +
  '"/>' +
  '<ellipse cx="50" cy="93" rx="44" ry="5" fill="' +
  mark +
  '"/>' +
  '<ellipse cx="50" cy="91.5" rx="26" ry="2.6" fill="' +
  main +
  '" opacity="0.5"/>';

export const cake: Figure = ({ main, side, mark, spark }) =>
  rect(48.6, 10, 2.8, 16, spark) +
  shape("M50 0Q55 6 50 11Q45 6 50 0Z", mark) +
  rect(30, 26, 40, 22, main, 2) +
  shape("M30 30Q30 25 34 25H66Q70 25 70 30V36Q65 41 60 35Q55 42 50 35Q45 42 40 35Q35 41 30 36Z", mark) +
  rect(16, 48, 68, 40, main, 2) +
  shape(
    "M16 52Q16 47 20 47H80Q84 47 84 52V60Q77 67 71 59Q64 68 57 59Q50 68 43 59Q36 68 29 59Q23 67 16 60Z",
    mark,
  ) +
  rect(16, 72, 68, 5, spark) +
  [24, 37, 50, 63, 76].map((x) => disc(x, 48, 3.4, spark)).join("") +
  rect(4, 88, 92, 5, side, 2.5) +
  rect(44, 92, 12, 8, side);

export const kite: Figure = ({ main, side, mark, spark }) =>
  shape("M54 2L84 32L50 66L24 34Z", spark) +
  shape("M54 2L84 32L50 66Z", main) +
  line("M54 2L50 66M24 34L84 32", mark, 1) +
  line("M50 66Q60 78 48 86T46 112", side, 1.2) +
  shape("M49 76L40 72V80ZM49 76L60 71V80ZM47 92L38 88V96ZM47 92L57 88V96Z", spark);

export const clock: Figure = ({ main, side, mark, spark }) =>
  disc(50, 52, 44, side) +
  disc(50, 52, 40, main) +
  disc(50, 52, 34, mark) +
  Array.from(
    { length: 12 },
    (_, hour) =>
      `<rect x="48.8" y="21" width="2.4" height="${hour % 3 ? 4 : 8}" fill="${main}" transform="rotate(${hour * 30} 50 52)"/>`,
  ).join("") +
  line("M50 52L62 73", main, 4) +
  line("M50 52V26", main, 3) +
  line("M50 58L50 36", spark, 1.2) +
  disc(50, 52, 3.6, spark) +
  rect(46, 2, 8, 7, side);

export const record: Figure = ({ main, side, mark, spark }) =>
  disc(50, 54, 44, main) +
  [40, 36, 32, 28, 24].map((r) => ring(50, 54, r, side, 0.8)).join("") +
  shape("M50 54L84 26A44 44 0 0 1 94 52Z", mark, 0.22) +
  shape("M50 54L16 82A44 44 0 0 1 6 56Z", mark, 0.22) +
  disc(50, 54, 16, spark) +
  ring(50, 54, 11.5, main, 0.7) +
  disc(50, 54, 2, mark) +
  line("M96 4V30L74 50", mark, 2.6) +
  rect(70, 46, 8, 10, mark, 1) +
  disc(96, 4, 5, side);

export const violin: Figure = ({ main, side, mark, spark }) =>
  `<g transform="rotate(14 50 50)">` +
  rect(47.8, 2, 4.4, 42, side) +
  shape("M46 2Q50 -6 54 2V10H46Z", side) +
  line("M42 5H58M42 9H58", side, 1.6) +
  shape(
    "M50 34Q70 34 70 48Q70 56 62 60Q62 66 70 70Q76 96 50 98Q24 96 30 70Q38 66 38 60Q30 56 30 48Q30 34 50 34Z",
    main,
  ) +
  shape("M50 34Q70 34 70 48Q70 56 62 60Q62 66 70 70Q76 96 50 98Q68 78 58 62Q64 46 50 34Z", side) +
  shape("M47.6 38H52.400L53 72H47Z", mark) +
  line("M40 60Q37 66 41 72M60 60Q63 66 59 72", mark, 1.6) +
  rect(43, 76, 14, 2.6, spark) +
  shape("M47 82H53L52 94H48Z", mark) +
  line("M48.6 6V84M51.4 6V84", spark, 0.4) +
  "</g>" +
  line("M10 96L92 20", spark, 1.6);

export const knight: Figure = ({ main, side, mark, spark }) =>
  shape("M30 82Q28 60 44 48Q34 54 24 52Q18 50 20 42L38 22Q40 10 46 4L52 14Q78 20 76 56Q75 70 70 82Z", main) +
  shape("M52 14Q78 20 76 56Q75 70 70 82H58Q74 44 52 14Z", side) +
  disc(42, 27, 2.6, spark) +
  line("M22 44L28 45", mark, 1.4) +
  shape("M24 82H76L80 90H20Z", main) +
  rect(16, 90, 68, 9, side, 2) +
  rect(24, 82, 52, 2, spark);

export const rook: Figure = ({ main, side, mark, spark }) =>
  shape("M24 6H36V14H44V6H56V14H64V6H76V26L68 34V76H32V34L24 26Z", main) +
  shape("M64 6H76V26L68 34V76H56V34L64 26Z", side) +
  rect(32, 33, 36, 3, spark) +
  shape("M44 76V60Q50 52 56 60V76Z", mark) +
  shape("M26 76H74L80 88H20Z", main) +
  rect(16, 88, 68, 11, side, 2);

export const crown: Figure = ({ main, side, mark, spark }) =>
  shape("M8 30L28 56L50 14L72 56L92 30L84 82H16Z", spark) +
  shape("M50 14L72 56L92 30L84 82H60Z", main) +
  rect(14, 80, 72, 11, side, 2) +
  disc(8, 28, 5, mark) +
  disc(50, 11, 6, mark) +
  disc(92, 28, 5, mark) +
  [28, 50, 72].map((x) => shape(`M${x} 80.800l4 4.700l-4 4.700l-4 -4.700Z`, mark)).join("");

export const mask: Figure = ({ main, side, mark, spark }) =>
  shape("M6 26Q28 14 50 24Q72 14 94 26Q96 62 72 72Q58 76 50 58Q42 76 28 72Q4 62 6 26Z", main) +
  shape("M50 24Q72 14 94 26Q96 62 72 72Q58 76 50 58Z", side) +
  shape("M18 42Q30 32 42 44Q30 54 18 42ZM82 42Q70 32 58 44Q70 54 82 42Z", mark) +
  shape("M50 22Q42 8 50 -6Q58 8 50 22ZM44 22Q28 12 28 -4Q44 4 48 20ZM56 22Q72 12 72 -4Q56 4 52 20Z", spark) +
  line("M8 30Q-8 60 10 98M92 30Q108 60 90 98", spark, 1.8);

export const key: Figure = ({ main, side, mark, spark }) =>
  ring(50, 24, 17, main, 8) +
  ring(50, 24, 17, spark, 1.2) +
  disc(50, 24, 4, mark) +
  rect(45.5, 43, 9, 56, main) +
  rect(50, 43, 4.5, 56, side) +
  shape("M54 74H74V80H68V86H74V94H54Z", main) +
  rect(42, 44, 16, 4, spark);

export const lantern: Figure = ({ main, side, mark, spark }) =>
  disc(50, 58, 64, spark, 0.22) +
  disc(50, 58, 42, spark, 0.3) +
  line("M30 26Q30 2 50 2T70 26", main, 2.6) +
  shape("M34 22H66L74 32H26Z", main) +
  rect(30, 32, 40, 50, spark) +
  shape("M50 42Q62 56 55 68Q50 73 45 68Q38 56 50 42Z", mark) +
  line("M30 32V82M70 32V82M50 32V40M50 74V82", main, 3) +
  shape("M24 82H76L80 92H20Z", main) +
  rect(20, 92, 60, 6, side, 1);

export const suitcase: Figure = ({ main, side, mark, spark }) =>
  line("M38 40V30Q38 26 42 26H58Q62 26 62 30V40", side, 4) +
  rect(8, 38, 84, 58, main, 5) +
  rect(70, 38, 22, 58, side, 5) +
  rect(22, 38, 6, 58, spark) +
  rect(72, 38, 6, 58, spark) +
  `<g transform="rotate(-9 46 64)">${rect(36, 54, 24, 16, mark, 1)}${line("M39 60H57M39 65H51", main, 1.2)}</g>` +
  disc(60, 80, 6, spark) +
  rect(12, 95, 8, 4, side) +
  rect(80, 95, 8, 4, side);

export const chair: Figure = ({ main, side, spark }) =>
  line("M28 6L31 98M68 6L66 62V98M31 62L22 98M66 62H31M66 64L78 98", main, 4.5) +
  shape("M27 8H69L68 22H28Z", main) +
  shape("M28 32H67.500L67 38H28.500Z", side) +
  shape("M24 58H74L78 66H20Z", spark) +
  line("M25 84H74", side, 2.4);

export const bell: Figure = ({ main, side, mark, spark }) =>
  disc(50, 12, 5, spark) +
  rect(47, 14, 6, 12, side) +
  shape("M10 78Q10 26 50 26T90 78Z", main) +
  shape("M50 26Q90 26 90 78H68Q76 42 50 26Z", side) +
  shape("M22 66Q24 40 42 34Q30 46 28 66Z", mark, 0.7) +
  rect(4, 78, 92, 7, spark, 2) +
  rect(14, 86, 72, 9, side, 2);

export const churchBell: Figure = ({ main, side, mark, spark }) =>
  rect(8, -2, 84, 9, side, 1) +
  shape("M36 6H64L60 22H40Z", main) +
  disc(50, 91, 8, spark) +
  shape("M50 14Q70 16 72 44Q74 68 92 82H8Q26 68 28 44Q30 16 50 14Z", main) +
  shape("M50 14Q70 16 72 44Q74 68 92 82H64Q66 40 50 14Z", side) +
  rect(5, 80, 90, 7, spark, 3) +
  line("M29 40H71M27.500 46H72.500", spark, 1.4) +
  shape("M36 60Q38 34 44 26Q36 32 34 44L30 62Z", mark, 0.7);

export const whisk: Figure = ({ main, side, spark, mark }) =>
  `<g transform="rotate(24 50 50)">` +
  [26, 17, 8]
    .map((x) => line(`M47 52C${50 - x * 1.5} 30 ${50 - x} -6 50 -6S${50 + x * 1.5} 30 53 52`, spark, 2.6))
    .join("") +
  rect(44, 50, 12, 8, side, 2) +
  rect(45, 56, 10, 44, main, 5) +
  rect(48, 62, 2, 30, mark, 1) +
  "</g>";

export const eye: Figure = ({ main, side, mark, spark }) =>
  shape("M-4 50Q24 12 50 12T104 50Q76 88 50 88T-4 50Z", mark) +
  disc(50, 50, 29, main) +
  ring(50, 50, 22, spark, 6) +
  disc(50, 50, 13, side) +
  disc(58, 40, 5, mark) +
  line("M-4 50Q24 12 50 12T104 50", main, 4) +
  line("M14 24L6 12M32 13L28 -1M50 9V-6M68 13L72 -1M86 24L94 12", main, 3);

export const telescope: Figure = ({ main, side, mark, spark }) =>
  line("M50 60L28 99M50 60L72 99M50 60V99", side, 3.6) +
  `<g transform="rotate(-32 50 52)">` +
  rect(10, 43, 34, 18, main, 1) +
  rect(42, 40, 30, 24, main, 1) +
  rect(70, 36, 24, 32, main, 2) +
  rect(10, 54, 84, 7, side, 1) +
  rect(41, 39, 4, 26, spark) +
  rect(69, 35, 4, 34, spark) +
  rect(92, 38, 4, 28, mark, 1) +
  rect(4, 46, 7, 12, side) +
  "</g>" +
  disc(50, 60, 5, spark);

export const mast: Figure = ({ main, side, mark, spark }) =>
  [18, 30, 42]
    .map((r, index) =>
      line(
        `M${50 - r} ${12 - r * 0.5}Q${50 - r * 1.5} 12 ${50 - r} ${12 + r * 0.5}M${50 + r} ${12 - r * 0.5}Q${50 + r * 1.5} 12 ${50 + r} ${12 + r * 0.5}`,
        spark,
        2.6,
        0.95 - index * 0.22,
      ),
    )
    .join("") +
  line("M48 16L30 99M52 16L70 99", main, 3) +
  line(
    "M46 28H54M44 28L58 44M56 28L42 44M42 44H58M41 44L62 62M59 44L38 62M38 62H62M38 62L66 80M62 62L34 80M34 80H66M34 80L70 99M66 80L30 99",
    main,
    1.3,
  ) +
  line("M50 2V18", main, 2.4) +
  disc(50, 10, 4.6, spark) +
  shape("M72 99V86L80 80L88 86V99Z", side) +
  rect(77.5, 88, 5, 5, mark);

export const tent: Figure = ({ main, side, mark, spark }) =>
  disc(50, 80, 46, spark, 0.3) +
  shape("M50 34L92 99H8Z", spark) +
  shape("M50 34L92 99H62Z", main) +
  shape("M50 44L62 99H36Z", mark) +
  shape("M50 44L50 99H36Z", side, 0.55) +
  line("M50 34L47 28M50 34L53 28M8 99L-4 99M92 99H104", main, 1.4);

export const house: Figure = ({ main, side, mark, spark }) =>
  rect(66, 20, 8, 22, side) +
  line("M70 16q-6 -6 0 -12t0 -12", mark, 2.4, 0.6) +
  rect(18, 50, 64, 49, main) +
  rect(58, 50, 24, 49, side) +
  shape("M8 54L44 20H62L92 54Z", side) +
  shape("M8 54L44 20L58 54Z", mark, 0.25) +
  rect(26, 60, 13, 14, spark) +
  line("M32.5 60V74M26 67H39", main, 1.2) +
  rect(64, 60, 11, 14, spark) +
  line("M69.5 60V74M64 67H75", side, 1.2) +
  shape("M44 99V80Q49 74 54 80V99Z", spark);

export const castle: Figure = ({ main, side, mark, spark }) =>
  rect(14, 44, 72, 55, main) +
  rect(56, 44, 30, 55, side) +
  shape("M14 44V38H22V42H30V38H38V42H46V38H54V42H62V38H70V42H78V38H86V44Z", main) +
  rect(6, 30, 18, 69, main) +
  rect(17, 30, 7, 69, side) +
  rect(76, 30, 18, 69, main) +
  rect(86, 30, 8, 69, side) +
  rect(40, 18, 20, 40, main) +
  rect(52, 18, 8, 40, side) +
  shape("M2 31L15 8L28 31ZM72 31L85 8L98 31ZM36 19L50 -8L64 19Z", spark) +
  line("M50 -8V-18M15 8V0M85 8V0", side, 1.2) +
  shape("M50 -18L62 -14L50 -10Z", mark) +
  shape("M42 99V78Q50 66 58 78V99Z", mark) +
  [12.5, 48, 82.5].map((x) => shape(`M${x} 50v-7q2.5 -4 5 0v7Z`, spark)).join("");

export const ladder: Figure = ({ main, spark, mark }) =>
  line("M38 2L26 99M62 2L74 99", main, 4) +
  [14, 28, 42, 56, 70, 84]
    .map((y) => line(`M${38 - (y - 2) * 0.124} ${y}H${62 + (y - 2) * 0.124}`, main, 3))
    .join("") +
  shape("M64 70H90L86 92H68Z", spark) +
  line("M66 70Q77 56 88 70", mark, 2) +
  disc(72, 68, 4.5, mark) +
  disc(80, 67, 4.5, mark);

export const book: Figure = ({ main, side, mark, spark }) =>
  shape("M50 34Q28 18 2 26V84Q28 76 50 92Z", mark) +
  shape("M50 34Q72 18 98 26V84Q72 76 50 92Z", mark) +
  shape("M50 34Q72 18 98 26V84Q72 76 50 92Z", side, 0.3) +
  shape("M2 84Q28 76 50 92Q72 76 98 84V91Q72 83 50 99Q28 83 2 91Z", main) +
  line(
    "M10 38Q28 34 42 42M10 48Q28 44 42 52M10 58Q28 54 42 62M58 42Q72 34 90 38M58 52Q72 44 90 48",
    main,
    1.6,
  ) +
  shape("M72 54V70L77 66L82 70V52Z", spark);

export const camera: Figure = ({ main, side, mark, spark }) =>
  disc(34, 22, 18, main) +
  disc(70, 24, 15, main) +
  disc(34, 22, 6, spark) +
  disc(70, 24, 5, spark) +
  [0, 60, 120]
    .map(
      (turn) =>
        `<g transform="rotate(${turn} 34 22)">${line("M34 8V36", side, 2)}</g><g transform="rotate(${turn + 30} 70 24)">${line("M70 13V35", side, 2)}</g>`,
    )
    .join("") +
  rect(16, 42, 62, 32, main, 3) +
  rect(16, 62, 62, 12, side, 3) +
  shape("M78 50L96 42V74L78 66Z", mark) +
  rect(24, 48, 12, 6, spark) +
  line("M46 74L28 99M48 74V99M50 74L68 99", side, 3);

export const spade: Figure = ({ main, side, mark, spark }) =>
  shape("M50 20Q92 26 88 62Q84 92 50 96Q16 92 12 62Q8 26 50 20Z", spark) +
  shape("M50 20Q66 40 62 62Q58 88 50 96Q42 88 38 62Q34 40 50 20Z", main) +
  line("M50 20Q24 40 26 62T42 94M50 20Q76 40 74 62T58 94", side, 1.6) +
  shape("M48 22Q44 8 50 -4L57 0Q52 10 54 22Z", side) +
  shape("M54 10Q70 -6 84 6Q70 18 54 10Z", mark);
