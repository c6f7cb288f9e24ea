const words = [
  "Silent Golden Broken Hidden Distant Electric Paper Velvet Burning Crooked Scarlet Hollow Restless Secret Last",
  "River Harvest Letter Island Orchard Signal Garden Promise Station Mirror Horizon Machine Kingdom Passenger Lighthouse Bridge Circus Piano Lantern Parade",
].map((list) => list.split(" ")) as [string[], string[]];
const endings = [
  "at Dawn",
  "in Winter",
  "of Glass",
  "by the Sea",
  "at Midnight",
  "in the Rain",
  "of the North",
  "before Us",
  "on Fire",
  "in Between",
];

export const NUMBER_OF_FILMS = 3000;

/** Each film has a title of its own, and neighbours have little in common. */
export function titleOf(film: number): string {
  const [adjectives, nouns] = words;
  const adjective = adjectives[film % 15]!;
  const noun = nouns[(film + 2 * Math.floor(film / 15)) % 20]!;
  const ending = endings[(film + Math.floor(film / 300)) % 10]!;
  return `${adjective} ${noun} ${ending}`;
}

export function lengthOf(film: number): string {
  const minutes = 74 + ((film * 37) % 85);
  return `${Math.floor(minutes / 60)} h ${minutes % 60} min`;
}
