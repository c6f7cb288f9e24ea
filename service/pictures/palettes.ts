/** From dark to light, and one colour that sings. */
export interface Palette {
  ink: string;
  deep: string;
  mid: string;
  soft: string;
  light: string;
  spark: string;
}

/**
 * Takes the six digits without their hash and puts it in front, which mix and darkness count on
 * when they read from position 1. The arguments go by position, so swapping two of them still
 * compiles.
 */
const palette = (
  ink: string,
  deep: string,
  mid: string,
  soft: string,
  light: string,
  spark: string,
): Palette => ({
  ink: `#${ink}`,
  deep: `#${deep}`,
  mid: `#${mid}`,
  soft: `#${soft}`,
  light: `#${light}`,
  spark: `#${spark}`,
});

/**
 * The satisfies clause checks each entry yet keeps the literal keys, so PaletteName follows this
 * table by itself.
 */
export const palettes = {
  ember: palette("1b0f1f", "4a1c36", "a8323e", "ee7b3c", "ffd9a0", "ffb52e"),
  dusk: palette("151233", "38286b", "7b4a9a", "e8798a", "ffe1c4", "ffc857"),
  harbour: palette("0c1f2e", "17425a", "2f7f8f", "8fc9bd", "f6efd8", "ff6b4a"),
  moonlit: palette("0a1024", "1a2a55", "3b5b92", "94b4d6", "f3f1e0", "ffd166"),
  pine: palette("0d1c17", "1d4034", "4a7a53", "a9c27c", "f7f0cf", "f2793a"),
  marigold: palette("2b1608", "7a3412", "d8701c", "f6b23c", "fff0c9", "d8324a"),
  rose: palette("2a0f24", "6e1f47", "c9406a", "f59aa0", "ffeadf", "1fb5a6"),
  ice: palette("0e1b2c", "2b5374", "6ca6c1", "bfe0e6", "fbfdf8", "f25f5c"),
  desert: palette("2a1420", "7c3b3a", "c96f4a", "ecb27a", "fdecc8", "2aa198"),
  noir: palette("0b0b0f", "1d1e26", "4b4e5c", "a3a6ad", "f2efe6", "e63946"),
  mint: palette("10262a", "1d5a58", "3da58a", "a6dfb8", "fdf8e1", "ff7f6b"),
  grape: palette("160d2b", "3b1f66", "7a3fb0", "c99be8", "fbf0ff", "ffdb4d"),
  sepia: palette("21160f", "55392a", "94694a", "d2ab7f", "f8ebd0", "b8342c"),
  neon: palette("0a0820", "241455", "6a1fa3", "ff3f8e", "ffe6f5", "2ff3e0"),
  meadow: palette("14261a", "2f5d3a", "7fae4d", "d7dc74", "fffbe3", "ef5b5b"),
  ocean: palette("04141f", "063a56", "0c7396", "5cc3cf", "e9fbf4", "ffb84d"),
  clay: palette("23130f", "6b2f22", "b4573a", "e5a07b", "fbe9d9", "3a7ca5"),
  paper: palette("1c1b22", "45506b", "8a96a8", "d9d3c3", "f7f3e8", "e4572e"),
} satisfies Record<string, Palette>;

export type PaletteName = keyof typeof palettes;

/** Between two colours: 0 gives the first, 1 the second. */
export function mix(from: string, to: string, share: number): string {
  // Blends the two digits that start at the given position. From 00 to ff with a share of 0.5
  // gives 127.5, rounded to 128 and written 80. The padding keeps a small value such as 5 at two
  // digits. The share must lie between 0 and 1, as nothing here limits it.
  const channel = (at: number) => {
    const [a, b] = [from, to].map((colour) => Number.parseInt(colour.slice(at, at + 2), 16));
    return Math.round((a ?? 0) + ((b ?? 0) - (a ?? 0)) * share)
      .toString(16)
      .padStart(2, "0");
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}

/** 0 for white, 1 for black, as the eye sees it. */
export function darkness(colour: string): number {
  const [r = 0, g = 0, b = 0] = [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16) / 255);
  // Green weighs most and blue least: pure green comes out near 0.23, pure blue near 0.66.
  return 1 - Math.sqrt(0.299 * r * r + 0.587 * g * g + 0.114 * b * b);
}
