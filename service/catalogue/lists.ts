/*
 * Defines the shelves that pages draw their lists from, and narrows a list by the parameters that
 * a page hands on. A shelf holds a function instead of titles: given a catalogue, it picks items
 * by fixed ids, or filters, sorts and cuts what the catalogue holds. The small helpers before the
 * table build those functions. A shelf such as "works" returns all movies and shows, and leaves it
 * to filterList to narrow them to one person.
 */
import type { Item } from "../contract";
import type { Art } from "../pictures/compose";
import { art } from "./authoring";
import type { Catalogue } from "./Catalogue";

/** A shelf. Its titles are chosen when it is requested. */
export interface Shelf {
  /**
   * Page entries name a shelf by this id, so a rename has to be made in pages.ts too.
   */
  id: string;
  /** May name parameters: "{genre}". */
  name: string;
  /**
   * Describes the items but doesn't select them: the items function does its own filtering, so the
   * two have to be changed together. Mixed shelves leave it blank.
   */
  type: "" | "movie" | "show" | "episode" | "season" | "movie,show" | "article" | "link";
  short: string;
  art: Art;
  /**
   * Takes the catalogue as an argument and keeps none, because catalogueOf builds a new one when
   * the day changes.
   */
  items: (catalogue: Catalogue) => Item[];
}

/**
 * The filter makes a new array, which is why the shelves below can sort the result in place
 * without reordering the catalogue's own items.
 */
const kind =
  (...kinds: string[]) =>
  ({ items }: Catalogue) =>
    items.filter(({ ItemType }) => kinds.includes(ItemType));

/**
 * Compares dates as text, which gives the order of time only while all of them are written in one
 * format, year first. Equal dates keep their catalogue order.
 */
const newestFirst = (a: Item, b: Item) => b.CreatedDate.localeCompare(a.CreatedDate);
/**
 * An item without a rating counts as 0 and sinks to the end.
 */
const bestFirst = (a: Item, b: Item) => (b.AverageUserRating ?? 0) - (a.AverageUserRating ?? 0);

/**
 * One matching offer is enough, and an item without offers fails.
 */
const offered = (test: (offer: NonNullable<Item["Offers"]>[number]) => boolean) => (item: Item) =>
  item.Offers?.some(test) ?? false;

/**
 * Keeps the order in which the ids are written. An id that the catalogue doesn't know is dropped,
 * so the shelf gets shorter instead of holding a gap.
 */
const some =
  (...ids: string[]) =>
  (catalogue: Catalogue) =>
    ids.flatMap((id) => catalogue.item(id) ?? []);

/** Ten shelves, for a page as long as a home page gets. */
export const boards = [
  "Top Shelf",
  "Behind the Ladder",
  "Eye Level",
  "Within Reach",
  "Next to the Cat",
  "By the Till",
  "Returned Today",
  "Under the Window",
  "Marge's Corner",
  "Bottom Shelf",
].map((name, index) => ({ name, id: `board-${index + 1}` }));

/**
 * Built once, when the module loads, so the helpers and boards must be defined before it. The
 * items functions run later, on request.
 */
export const shelves: Shelf[] = [
  {
    id: "front-window",
    name: "In the Window",
    type: "",
    short: "What we're talking about this week.",
    art: art("spot", "camera", "ember", "deco"),
    items: some(
      "promo-anonimous-1",
      "1043",
      "2008",
      "1001",
      "8001",
      "2016",
      "1049",
      "200402",
      "1025",
      "2015",
    ),
  },
  {
    id: "full-screen",
    name: "Take Your Seats",
    type: "",
    short: "Five pictures that like a big screen.",
    art: art("road", "camera", "dusk", "tall"),
    items: some("1055", "2012", "1037", "1039", "1019"),
  },
  {
    id: "just-added",
    name: "Just Added",
    type: "movie,show",
    short: "Still in their wrappers.",
    art: art("rays", "suitcase", "rose", "poster", { scale: 0.8, lift: 0.08 }),
    items: (catalogue) => kind("movie", "show")(catalogue).sort(newestFirst).slice(0, 24),
  },
  {
    id: "simulcasts",
    name: "Simulcasts",
    type: "episode",
    short: "On the day they're broadcast.",
    art: art("neon", "mast", "grape", "poster"),
    // isSimulcast is handed over as a bare function, so it must work without "this"; the same goes
    // for endingSoon below.
    items: (catalogue) => kind("episode")(catalogue).filter(catalogue.isSimulcast).sort(newestFirst),
  },
  {
    id: "most-recent",
    name: "Most Recent Episodes",
    type: "episode",
    short: "Where were we?",
    art: art("rings", "clock", "harbour", "modern", { scale: 0.8, lift: 0.1 }),
    items: (catalogue) => kind("episode")(catalogue).sort(newestFirst).slice(0, 95),
  },
  {
    id: "most-popular",
    name: "Most Popular",
    type: "movie,show",
    short: "Forty titles that people kept.",
    art: art("deco", "crown", "ember", "deco", { scale: 0.8, lift: 0.1 }),
    // Sorting has to come before the cut, or these would be the first forty of the catalogue and
    // not the best rated. The shelf's short text repeats the number.
    items: (catalogue) => kind("movie", "show")(catalogue).sort(bestFirst).slice(0, 40),
  },
  {
    id: "expiring-soon",
    name: "Expiring Soon",
    type: "",
    short: "Last chance. They mean it.",
    art: art("dunes", "clock", "desert", "slab", { scale: 0.8 }),
    // Looks through items of every kind, and keeps them in catalogue order.
    items: ({ items, endingSoon }) => items.filter(endingSoon),
  },
  {
    id: "staff-picks",
    name: "Staff Picks",
    type: "movie,show",
    short: "Twelve titles that Marge would fight you for.",
    art: art("wallpaper", "cat", "pine", "warm", { scale: 0.8, lift: 0.08 }),
    items: some(
      "1002",
      "1013",
      "1043",
      "2012",
      "1007",
      "2010",
      "1057",
      "1032",
      "2006",
      "1059",
      "1009",
      "2015",
    ),
  },
  {
    id: "free-tonight",
    name: "Free Tonight",
    type: "movie,show",
    short: "No ticket, no card, no catch.",
    art: art("rays", "kite", "marigold", "slab", { scale: 0.86, lift: 0.08 }),
    items: (catalogue) =>
      kind("movie", "show")(catalogue).filter(offered(({ OwnershipType }) => OwnershipType === "Free")),
  },
  {
    id: "to-rent",
    name: "To Rent or Own",
    type: "movie",
    short: "Thirty days on your shelf, or for ever.",
    art: art("city", "key", "moonlit", "tall", { scale: 0.9 }),
    // A movie with both a free and a priced offer stands here and on "free-tonight" as well.
    items: (catalogue) => kind("movie")(catalogue).filter(offered(({ Price }) => Price > 0)),
  },
  {
    id: "tonight",
    name: "Tonight's Feature",
    type: "movie",
    short: "One film. No scrolling.",
    art: art("spot", "camera", "noir", "fashion"),
    items: some("1043"),
  },
  {
    id: "empty-shelf",
    name: "Nothing Yet",
    type: "movie",
    short: "We're still unpacking.",
    art: art("room", "chair", "paper", "thin"),
    items: () => [],
  },
  {
    id: "movies",
    name: "Movies",
    type: "movie",
    short: "All of them.",
    art: art("city", "camera", "dusk", "poster"),
    items: (catalogue) => kind("movie")(catalogue).sort((a, b) => a.Title.localeCompare(b.Title)),
  },
  {
    id: "shows",
    name: "Shows",
    type: "show",
    short: "Every series on the shelves.",
    art: art("facade", "umbrella", "clay", "poster"),
    items: (catalogue) => kind("show")(catalogue).sort((a, b) => a.Title.localeCompare(b.Title)),
  },
  {
    id: "works",
    name: "With {id}",
    type: "movie,show",
    short: "Everything that this person is in.",
    art: art("spot", "chair", "clay", "deco", { scale: 0.9 }),
    items: kind("movie", "show"),
  },
  {
    id: "seasons",
    name: "New Seasons",
    type: "season",
    short: "Welcome back.",
    art: art("forest", "tree", "marigold", "warm"),
    items: (catalogue) => kind("season")(catalogue).sort(newestFirst).slice(0, 12),
  },
  {
    id: "windows",
    name: "One-Minute Windows",
    type: "movie",
    short: "One camera, one minute, three thousand times.",
    art: art("facade", "cup", "moonlit", "thin", { scale: 0.8 }),
    items: (catalogue) => catalogue.windows(),
  },
  {
    id: "editor's-choice",
    name: "The Editor's Choice",
    type: "movie,show",
    short: "She doesn't explain herself.",
    art: art("blinds", "cat", "noir", "fashion"),
    items: some("5-o'clock", "1033", "2010", "1046", "1031", "2024", "1030", "1016"),
  },
  {
    id: "odd-one-out",
    name: "Odd One Out",
    type: "",
    short: "One of these is not a film.",
    art: art("tiles", "octopus", "neon", "modern"),
    items: (catalogue) => {
      // With 39 films, the odd one makes forty. It goes in third place, after the first two; if
      // the catalogue lacks it, the films close up.
      const films = kind("movie")(catalogue).slice(0, 39);
      return [...films.slice(0, 2), ...some("hologram-1")(catalogue), ...films.slice(2)];
    },
  },
  {
    id: "slide-show",
    name: "Slide Show",
    type: "movie",
    short: "The second slide has been lost.",
    art: art("spot", "camera", "sepia", "warm"),
    items: some("1043", "1061", "1001"),
  },
  ...boards.map(({ id, name }, board): Shelf => ({
    id,
    name,
    type: "",
    short: "Twenty titles, in no order that we'd admit to.",
    art: art("wallpaper", "book", "clay", "warm", { scale: 0.8, lift: 0.08 }),
    // Deals the items out like cards: board 0 takes positions 0, 10, 20 and so on up to 190, board
    // 1 takes 1, 11, 21. No position falls to two boards, and it takes 200 items to fill them all.
    // The index counts within the filtered kinds, not the whole catalogue.
    items: (catalogue) =>
      kind(
        "movie",
        "show",
        "season",
        "episode",
      )(catalogue)
        .filter((_, index) => index % boards.length === board)
        .slice(0, 20),
  })),
  {
    id: "guided-tour",
    name: "Start Here",
    type: "",
    short: "The first door leads to all the others.",
    art: art("road", "bicycle", "meadow", "brush", { scale: 0.9 }),
    items: some("8002", "2003", "1032", "1015", "2016", "2009", "1034", "1036", "8003", "1017"),
  },
  {
    id: "counter",
    name: "At the Counter",
    type: "link",
    short: "",
    art: art("table", "bell", "clay", "fashion"),
    items: some("8007", "8005", "8006"),
  },
  {
    id: "banner",
    name: "Banner",
    type: "link",
    short: "",
    art: art("rays", "kite", "marigold", "slab"),
    items: some("8003"),
  },
  ...[
    "help-faqs",
    "help-about",
    "help-terms",
    "help-privacy",
    "help-ratings",
    "help-cookie",
    "help-house-style",
    "refund-policy",
  ].map((page): Shelf => ({
    id: page,
    name: "Help",
    type: "article",
    short: "",
    art: art("blocks", "owl", "paper", "modern", { scale: 0.78, lift: 0.1 }),
    // One id does three jobs: it names the shelf, matches the article's CustomId, and is what the
    // help pages ask for.
    items: (catalogue) => kind("article")(catalogue).filter(({ CustomId }) => CustomId === page),
  })),
];

/** "genre:drama,type:movie", as a page hands it on: each part must hold. */
export function filterList(items: Item[], parameters: string | undefined): Item[] {
  // Without parameters, the split yields one blank part, which has no colon and so gives no test.
  // A part with nothing before its colon, or with a name such as "sort", is passed over too and
  // narrows nothing.
  const tests = (parameters ?? "").split(",").flatMap((parameter) => {
    const at = parameter.indexOf(":");
    const test = at > 0 ? PARAMETERS[parameter.slice(0, at)] : undefined;
    // Only the value is lower-cased, so "genre:Drama" works but "Genre:drama" is passed over.
    // Spaces aren't trimmed. The value runs from the first colon to the next comma, and may hold
    // further colons.
    return test ? [(item: Item) => test(item, parameter.slice(at + 1).toLowerCase())] : [];
  });
  // With no tests, every() is true for each item and the whole list comes back, as a new array.
  return items.filter((item) => tests.every((test) => test(item)));
}

/**
 * Stands after filterList but is read only when that is called, once the module has loaded. Values
 * arrive in lower case, so genres and item types have to be stored that way to match.
 */
const PARAMETERS: Record<string, (item: Item, value: string) => boolean> = {
  genre: ({ Genres = [] }, value) => Genres.includes(value),
  type: ({ ItemType }, value) => ItemType === value,
  // Here the id is a person's name, compared whole and without regard to case. An item without
  // credits doesn't match.
  id: ({ Metadata }, value) => Metadata?.Credits?.some(({ Name }) => Name.toLowerCase() === value) ?? false,
};
