/*
 * Generates a long-running soap from short word lists instead of writing out every episode. The
 * season summaries set how many seasons there are, and each season asks for a fixed number of
 * episodes, numbered in one run across the whole show. From that number alone come the event, the
 * place, the neighbours and the aside, so the same text appears on every load. The lists must be
 * declared before the show, because it is built while the module loads, whereas the functions
 * below it are hoisted and can be called early.
 */
import { art, type Episode, type Show } from "../authoring";

/*
 * Fifteen years of a street. Each of some three hundred synopses is put together from something that happens, a place
 * where it does, and a neighbour's smaller trouble.
 */

const NEIGHBOURS = [
  "Maureen",
  "Deano",
  "Auntie Pearl",
  "Big Col",
  "Shaz",
  "Father Benny",
  "Little Col",
  "Ruby",
  "Mr Okoro",
  "Tansy",
  "Uncle Vic",
  "Marge from the ferry",
  "Dr Patel",
  "Kezia",
  "Old Barnacle",
  "Donna",
];

/**
 * Each carries its own article, or none, because a title is just event, space and place: "The Keys
 * to the Wool Shop", but "The Keys to Number Nine". There are twenty places against nineteen
 * events, and the two lengths share no factor, so a pairing comes round again only after 380
 * episodes. Adding one event would make both twenty and tie each event to a single place.
 */
const PLACES = [
  "the Fish Van",
  "the Laundrette",
  "the Mermaid's Arms",
  "Number Nine",
  "the Bus Shelter",
  "the Sea Wall",
  "St Elmo's",
  "the Chip Queue",
  "the Bingo",
  "the Slipway",
  "the Surgery",
  "the Car Wash",
  "the Allotments",
  "the Ferry Steps",
  "the Wake",
  "the Wool Shop",
  "the Tide Pool",
  "the Back Lane",
  "the Lifeboat Dance",
  "the Quiz",
];

/** A title, and what happens between two neighbours. */
const EVENTS: [title: string, story: string][] = [
  ["A Proposal at", "{a} goes down on one knee, and {b} asks what has been dropped."],
  ["A Slap at", "{a} has waited nine years to say it to {b}. It takes one second and an open hand."],
  ["The Truth at", "{a} finally tells {b} who was driving, in front of everybody."],
  ["A Stranger at", "A man with {a}'s eyes asks {b} for directions, and then for forgiveness."],
  ["Last Orders at", "{a} signs the papers. {b} has already changed the locks."],
  ["A Small Fire at", "{a} runs in for the photographs. {b} runs in for {a}."],
  ["Twins at", "{a} is certain. {b} has been careful to be seen with only one of them."],
  ["A Wedding, Nearly, at", "{a} is wearing white, and {b} is wearing a wire."],
  ["Who Paid at", "{a} settles a debt that {b} had hoped nobody would remember."],
  ["A Letter at", "{a} steams it open and learns why {b} never left."],
  ["Silence at", "{a} and {b} haven't spoken since Sunday. The whole street is exhausted."],
  ["The Keys to", "{a} finds a spare set under {b}'s pillow."],
  ["A Baby at", "{a} delivers it. {b} faints into the lobster pots."],
  ["Somebody's Birthday at", "{a} jumps out of the cake. It's the wrong {b}."],
  ["A Will Is Read at", "{a} gets the boat. {b} gets the hole in the boat."],
  ["The Return to", "{a} buried an empty coffin. {b} would like his coat back."],
  ["Cold Chips at", "{a} ends it by the vinegar. {b} asks if anybody is going to eat that."],
  ["An Alibi at", "{a} was with {b} all night. {b} was with everybody else."],
  ["The Flood at", "{a} rescues the cat, the piano and, under protest, {b}."],
];

/**
 * Each uses only {c}, the third neighbour, and is a full sentence, since it is set after the main
 * story. With seventeen of them against nineteen events, the same event and aside first meet again
 * 323 episodes later, at another place and with other names.
 */
const ASIDES = [
  "Meanwhile {c}'s budgie has been seen in Spain.",
  "{c} enters the marrow contest with something that isn't a marrow.",
  "{c} takes up the trombone. The street takes up a petition.",
  "There's a smell, and {c} is being very quiet about it.",
  "{c} has bought a caravan and now has to explain it.",
  "{c}'s tooth comes out at a delicate moment.",
  "Somebody has painted the lifeboat pink. {c} has pink elbows.",
  "{c} wins the raffle and wishes that it had been the ham.",
  "{c} starts a diet, a rumour and a small business, in that order.",
  "The gulls have {c}'s sandwich again, and this time it's personal.",
  "{c} is learning French from a cassette that turns out to be Dutch.",
  "{c} has a new hat. Nobody mentions it for twenty-two minutes.",
  "{c} hides from the census.",
  "{c} finds a message in a bottle, and it's a parking fine.",
  "{c} has promised the vicar a goat.",
  "The quiz team is one short, and {c} has been reading.",
  "{c} can't get out of the dress, the contract or the bathroom.",
];

/**
 * One per season and in order of year: the first belongs to 2011, the fifteenth to 2025. Adding a
 * line adds a season, and inserting one moves every later summary by a year. Names are written out
 * here and not filled in, so renaming a neighbour means changing this list and the cast too.
 */
const SUMMARIES = [
  "The row gets a new landlord, and the landlord gets a bucket of eels.",
  "Two weddings, one groom.",
  "The year of the strike, the storm and Deano's moustache.",
  "Maureen goes to prison for a pie.",
  "A body comes up with the nets, and everybody recognises the shoes.",
  "The developers want the sea view. The sea has a view of its own.",
  "Ruby comes back rich. Nobody asks from where.",
  "The lifeboat is stolen, on a Wednesday, by a saint.",
  "The winter without a ferry.",
  "Number Nine burns down, and something is found in the chimney.",
  "Auntie Pearl stands for mayor and, later, trial.",
  "The long-lost brothers season. There are four of them.",
  "A television crew arrives and makes everything worse.",
  "The wall holds. The marriage doesn't.",
  "The row is forty years old, and somebody has invited everyone who ever left.",
];

/**
 * Fifteen seasons of 24 make 360 episodes, within the 380 different titles that the events and
 * places allow. A sixteenth season would make 384, and its episode number 380 would again be "A
 * Proposal at the Fish Van".
 */
const PER_SEASON = 24;

/**
 * Episode numbers start at 0 and carry on from one season to the next. The second season, index 1,
 * begins at 1 * 24 + 0 = 24, which gives event 5 and place 4: "A Small Fire at the Bus Shelter".
 * Restarting at 0 in each season would repeat the same 24 episodes every year.
 */
export const harbourRow: Show = {
  id: "2001",
  title: "Harbour Row",
  year: 2011,
  rating: "12",
  minutes: 26,
  stars: 7.6,
  genres: "drama",
  tagline: "Twelve doors. No secrets. Hundreds of lies.",
  short: "Fifteen years of love, theft and fish in the loudest street on the coast.",
  more: "People come to Harbour Row to start again. They've been starting again since 2011. Begin anywhere: somebody will tell you what you've missed, probably through a wall.",
  cast: "Etta Marchbanks as Maureen; Anselm Pike as Big Col; Marguerite Loam as Auntie Pearl; Kit Osei as Deano; Odalys Finch as Shaz; Lionel Sparrow as Old Barnacle",
  director: "Paolo Underhill",
  offers: "plus",
  added: 1,
  badge: "New Episodes",
  art: art("sea", "house", "harbour", "slab", { scale: 0.84 }),
  stills: ["house", "boat", "lighthouse", "umbrella", "bicycle", "fish", "cup", "woman", "stranger", "cat"],
  places: ["sea", "rain", "hills", "facade", "night", "room"],
  seasons: SUMMARIES.map((short, index) => ({
    year: 2011 + index,
    short,
    episodes: Array.from({ length: PER_SEASON }, (_, number) => happening(index * PER_SEASON + number)),
  })),
};

/** Events, places and neighbours turn at different speeds, so that no pair meets twice. */
function happening(number: number): Episode {
  // Counts the full turns through the places: 0 for episodes 0 to 19, 1 from episode 20, and 17
  // for the last ones. It shifts the second and third neighbours below.
  const round = Math.floor(number / PLACES.length);
  // Both this and the place step by one per episode, and only the different list lengths make them
  // drift apart. Episode 0 pairs the first event with the first place, and episode 20 pairs the
  // second event with that same place.
  const [title, story] = pick(EVENTS, number);
  const place = pick(PLACES, number);
  // Steps of 1, 3 and 5 through sixteen names. Without the round, the same three neighbours would
  // return together every sixteen episodes. For episode 0 the positions are 0, 5 and 9, which are
  // Maureen, Father Benny and Tansy. For episode 20 they are 20, 66 and 111, which wrap to 4, 2
  // and 15: Shaz, Auntie Pearl and Donna.
  const [a, b, c] = [number, number * 3 + round + 5, number * 5 + round * 2 + 9].map((at) =>
    pick(NEIGHBOURS, at),
  );
  const others = NEIGHBOURS.filter((name) => name !== a);
  // Keeps a story from casting one person opposite themselves. In episode 21 the first two
  // positions, 21 and 69, both wrap to 5, Father Benny, so the second is drawn from the others
  // instead: 21 % 15 = 6, which is Ruby. If the third is replaced as well, its offset of 4 lands
  // on a different name from the second's.
  const names: Record<string, string> = {
    a: a ?? "",
    b: b === a ? pick(others, number) : (b ?? ""),
    c: c === a || c === b ? pick(others, number + 4) : (c ?? ""),
  };
  // Replaces every mark in the text, as some stories use {a} twice. A mark is one letter in
  // braces, and one without an entry in names turns into nothing, so a slip in a template leaves a
  // gap and raises no error.
  const tell = (text: string) => text.replace(/\{(\w)\}/g, (_, name: string) => names[name] ?? "");
  // Episode 0 comes out as "A Proposal at the Fish Van", with Maureen on one knee before Father
  // Benny and Tansy's budgie in Spain.
  return { title: `${title} ${place}`, short: `${tell(story)} ${tell(pick(ASIDES, number))}` };
}

/**
 * Lets callers pass a position that grows without limit. It has to be a whole number from zero up,
 * as a negative one can leave a negative remainder, which finds nothing.
 */
function pick<T>(list: readonly T[], at: number): T {
  // The remainder wraps round the end: position 47 in twenty places is 7, the Chip Queue. The cast
  // holds only for a list that isn't empty, since an empty one would give undefined while the type
  // says otherwise.
  return list[at % list.length] as T;
}
