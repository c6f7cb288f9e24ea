/*
 * Gathers the food, nature, gardening and sport shows, again as literals checked against Show. The
 * authoring helpers turn the artwork arguments and the episode text into finished values while the
 * array is built, so importing the module does all the work and later reads are plain lookups. The
 * shows differ mostly in which optional fields they carry, while the nesting of show, season and
 * episode is the same throughout.
 */
import { art, episodes, type Show } from "../authoring";

/**
 * Not every entry is a documentary by its genres: 2005 is food and comedy, and 2011 is sport and
 * drama. Every show here passes settings to art, but each names only what it needs: 2012 sets just
 * lift, 2011 just order, and 2023 sets scale, lift and order together. Badges are typed by hand
 * and aren't worked out from the seasons, so a new season doesn't bring one by itself. Episode
 * text sits between backticks, which lets apostrophes and quotation marks stand as they are, but a
 * backtick or a dollar sign with an opening brace would need escaping.
 */
export const factual: Show[] = [
  {
    id: "2005",
    title: "The Proving Drawer",
    year: 2019,
    rating: "U",
    minutes: 54,
    stars: 8.1,
    genres: "food, comedy",
    tagline: "Twelve bakers. One oven. It has moods.",
    short: "Amateur bakers compete in a converted bus for a golden whisk and the judge's silence.",
    more: "The judge has spoken only twice in three seasons, and both times it was 'Hm'.",
    cast: "Etta Marchbanks as the Judge; Caspian Roe as the Host",
    director: "Paolo Underhill",
    offers: "plus free",
    added: 5,
    badge: "New Season",
    art: art("wallpaper", "whisk", "mint", "brush", { scale: 0.82, lift: 0.08 }),
    stills: ["cake", "cup", "apple", "teapot", "bell", "bee", "chef"],
    places: ["wallpaper", "table", "rays", "blocks"],
    seasons: [
      {
        year: 2019,
        short: "The first dozen climb aboard.",
        episodes: episodes(`
          Bread: It rises. So does Colin's voice.
          Biscuits: Thirty-six identical rounds, and one that looks like the host.
          Things in Pastry: Not all of them have been invited.
          Caramel: Two burns, one proposal.
          The Bus Moves: Nobody had told them about the hill.
          The Whisk: Three bakers, nine hours and a sponge with a secret.
        `),
      },
      {
        year: 2022,
        short: "New bakers, same oven, stronger language about meringue.",
        episodes: episodes(`
          Crusts: The judge leaves one. There are tears.
          Eighteenth-Century Week: The recipe begins with 'Acquire a swan'.
          Meringue: It's humid. It's over.
          Bakes from Memory: Your grandmother's, if she'd had nineteen minutes.
          Structural Week: Load-bearing gingerbread and a man from the council.
          Hm: She says it again. Somebody faints.
        `),
      },
    ],
  },
  {
    id: "2012",
    title: "Postcards from the Seabed",
    year: 2023,
    rating: "U",
    minutes: 50,
    stars: 9.0,
    genres: "documentary",
    tagline: "Wish you were here. You'd be flat.",
    short: "Five years, nine oceans and one very small camera on a very long string.",
    more: "Worms that knit, fish that argue, and a cathedral of glass that took eleven thousand years to build and four minutes to film.",
    cast: "Noor Ashdown as the Narrator",
    director: "Saskia Dray",
    offers: "plus buy",
    added: 33,
    badge: "Staff Pick",
    art: art("deep", "fish", "ocean", "fashion", { lift: 0.14 }),
    stills: ["fish", "octopus", "whale", "submarine", "diver", "snail"],
    places: ["deep", "contours", "cutouts", "engraving"],
    seasons: [
      {
        year: 2023,
        short: "All the way down, and then a little further.",
        episodes: episodes(`
          The Shallows: Everything here is somebody's lunch and somebody's landlord.
          Forests Without Trees: The kelp grows a metre a day, and the gardeners have claws.
          The Twilight Floor: The last blue light, and who's waiting to switch it off.
          Gardens of Glass: Don't touch anything. It was old when the ice came.
          The Smokers: Boiling, poisonous, pitch dark, fully booked.
          Eleven Thousand Metres: There's one chair at the bottom. We still don't know whose.
        `),
      },
    ],
  },
  {
    id: "2018",
    title: "The Giant Marrow Show",
    year: 2021,
    rating: "U",
    minutes: 42,
    stars: 7.5,
    genres: "comedy, documentary",
    tagline: "Size matters. So does shine.",
    short: "Six gardeners, one summer, a tape measure and a very old feud about compost.",
    more: "Last year's champion weighed as much as a pony. This year there's a pony, in case.",
    cast: "Hamish Bellweather as the Commentator; Marguerite Loam as the Weighing Officer",
    director: "Oskar Pell",
    offers: "free",
    added: 330,
    leaves: 6,
    art: art("rays", "marrow", "meadow", "slab", { scale: 0.82, lift: 0.06 }),
    stills: ["marrow", "spade", "flower", "bee", "apple", "snail"],
    places: ["rays", "hills", "stamp", "table"],
    seasons: [
      {
        year: 2021,
        short: "From seed to scandal in twenty weeks.",
        episodes: episodes(`
          Seed: It's the size of a fingernail, and already insured.
          Slugs: Somebody has opened a gate in the night.
          Feeding Time: Brenda uses milk. Derek uses beer. Nobody asks what Alan uses.
          The Heatwave: A parasol, a fan and a lullaby.
          Transport: It's 91 kilos, it's ripe, and the lane is cobbled.
          Weigh-In: Two marrows, one gram and a very quiet tent.
        `),
      },
    ],
  },
  {
    id: "2023",
    title: "A Map of Every Bakery",
    year: 2022,
    rating: "U",
    minutes: 38,
    stars: 7.9,
    genres: "food, documentary",
    tagline: "Turn right at the smell.",
    short: "A retired postman walks the length of the country from one bakery to the next.",
    more: "He doesn't rush, he doesn't share, and he marks each of them out of eleven.",
    cast: "Solomon Greaves as the Postman",
    director: "Hedda Montrose",
    offers: "plus",
    added: 110,
    art: art("contours", "cup", "sepia", "warm", { scale: 0.72, lift: 0.12, order: "type" }),
    stills: ["cup", "house", "walker", "train", "cake", "bicycle"],
    places: ["contours", "hills", "road", "stamp"],
    seasons: [
      {
        year: 2022,
        short: "From the northern pier to the last bun.",
        episodes: episodes(`
          The North Pier: The rolls are salted by the sea. There's no other method.
          Over the Tops: Nineteen miles for a pie. Worth it.
          Cathedral Town: They ring the bells when the loaves come out, and not for the bishop.
          The Motorway: He said every bakery.
          Flour Country: One mill, one family, one very old cat.
          The Last Bun: He's kept it since episode one. He knows who it's for.
        `),
      },
    ],
  },
  {
    id: "2011",
    title: "Lane Four",
    year: 2024,
    rating: "12",
    minutes: 45,
    stars: 7.8,
    genres: "sport, drama",
    tagline: "The fastest lane. The loneliest, too.",
    short: "A town pool has one season to send somebody to the nationals before the council drains it.",
    more: "Their best swimmer is sixty-one. Their second best can't swim yet.",
    cast: "Maren Adeyo as Coach Bly; Lucia Pemberton as Fay; Teodor Wick as Deep End Dave",
    director: "Ruth Amberley",
    offers: "plus rent buy",
    added: 6,
    art: art("rings", "swimmer", "mint", "poster", { order: "head" }),
    stills: ["diver", "clock", "fish", "umbrella", "couple", "key", "swimmer"],
    places: ["deep", "blocks", "room", "rings"],
    seasons: [
      {
        year: 2024,
        short: "Fifty metres. Forty years. One whistle.",
        episodes: episodes(`
          Cold Start: The boiler has gone. So has the coach.
          No Running: Fay breaks the pool record and the door.
          Tumble Turn: Everybody learns to face the other way.
          The Fast Lane: It's been booked by the aqua aerobics. They won't yield.
          Drain: The council comes with a bucket and a pen.
          Touch: Two hundredths of a second. Bring a towel.
        `),
      },
    ],
  },
];
