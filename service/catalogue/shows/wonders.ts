import { art, episodes, type Show } from "../authoring";

export const wonders: Show[] = [
  {
    id: "2008",
    title: "Ash and Butter",
    year: 2021,
    rating: "15",
    minutes: 58,
    stars: 8.8,
    genres: "fantasy, adventure, drama",
    tagline: "One throne. Two recipes.",
    short: "A kingdom falls because of a badly made sauce. The kitchen boy who made it takes the crown.",
    more: "Seven armies march on his larder. He has a spoon, a stolen dragon and the only cellar that will last the winter. Vast, bloody and remarkably well fed.",
    cast: "Kit Osei as Perrin Salt; Greta Silverlake as Queen Oda; Jonah Brackwater as the Saucier General; Marguerite Loam as the Dragon",
    director: "Ivo Castellan",
    offers: "plus rent buy",
    added: 2,
    badge: "New Season",
    art: art("night", "boyKing", "dusk", "stone", { order: "close", scale: 0.86 }),
    stills: ["castle", "crown", "horse", "crow", "lantern", "key", "wolf", "boyKing"],
    places: ["facets", "peaks", "night", "forest", "deco"],
    seasons: [
      {
        year: 2021,
        short: "The king is dead. The soup is suspected.",
        episodes: episodes(`
          A Pinch of Treason: The royal tasters go on strike, and not a day too soon.
          The Salt Road: Perrin flees with a crown in his stockpot.
          Oaths and Oats: The northern lords swear loyalty to breakfast.
          What the Dragon Ordered: She doesn't want gold. She wants it medium rare.
          The Siege of the Larder: Nine thousand soldiers outside. Nine thousand jars within.
          Boiling Point: Two queens, one kitchen and every knife in the drawer.
          The Last Supper but One: Everybody who will betray him has asked for seconds.
        `),
      },
      {
        year: 2023,
        short: "Winter comes for the butter.",
        episodes: episodes(`
          Cold Plates: The river freezes, and the toll bridge stops paying.
          The Widow's Recipe: It calls for a lemon. There hasn't been a lemon since the war.
          A Fast in Midwinter: The priests forbid bread. The bakers forbid priests.
          Bone Broth: Perrin makes peace with his father's ghost, and stock.
          The Battle of Burnt Mill: It was only ever meant to be a diversion and a bakery.
          Sugar: The sweetest envoy arrives from the sourest empire.
          Ash: She lands. It's over before the pans are hot.
        `),
      },
    ],
  },
  {
    id: "2013",
    title: "The Clockwork Aviary",
    year: 2026,
    rating: "PG",
    minutes: 24,
    stars: 8.5,
    genres: "animation, fantasy, family",
    tagline: "Wind gently. They remember everything.",
    short: "In a city without birds, a locksmith's apprentice repairs the last eleven that were ever made.",
    more: "Each of them sings one secret. Somebody has started to collect them. New every week, on the day it's broadcast.",
    cast: "Yuki Tamber as Ren; Teodor Wick as Master Ostrow; Birdie Castellane as the Wren",
    director: "Saskia Dray",
    offers: "plus",
    added: 0,
    badge: "Simulcast",
    simulcast: true,
    art: art("deco", "wren", "ocean", "deco", { scale: 0.72, lift: 0.14 }),
    stills: ["wren", "owl", "crow", "heron", "key", "clock", "lantern"],
    places: ["deco", "city", "rings", "cutouts"],
    seasons: [
      {
        year: 2026,
        short: "Eleven birds. Eleven songs. One very quiet prince.",
        episodes: episodes(`
          A Wren for Winding: Ren finds a broken toy in the canal, and it tells her to duck.
          The Owl Keeps Office Hours: Two till four, and only if you can prove that you're asleep.
          Goldfinch, Pawned: The pawnbroker wants nothing for it. That's too much.
          Heron on the Weathervane: It hasn't pointed north since the coup.
          The Nightingale's Spare Part: One cog is missing. It's ticking inside the mayor.
          A Murder of One: The crow was built to forget. Somebody has overwound it.
          Lock, Stock and Lark: They break into the treasury to put something back.
          The Empty Perch: Ten birds are on the shelf, and all of them are looking at Ren.
        `),
      },
    ],
  },
  {
    id: "2014",
    title: "Comet Post, Second Class",
    year: 2026,
    rating: "U",
    minutes: 23,
    stars: 8.2,
    genres: "animation, science fiction, comedy",
    tagline: "Allow four to six light years for delivery.",
    short: "Two trainee couriers deliver the undeliverable letters of the outer planets on a scooter.",
    more: "One can't read maps. The other can't lie to customers. Their parcel has hatched. New every week, on the day it's broadcast.",
    cast: "Birdie Castellane as Mika; Noor Ashdown as Bolt; Caspian Roe as the Postmaster",
    director: "Mina Thackeray",
    offers: "plus free",
    added: 1,
    badge: "Simulcast",
    simulcast: true,
    art: art("cutouts", "rocket", "dusk", "brush", { scale: 0.9 }),
    stills: ["rocket", "astronaut", "planets", "suitcase", "cat", "balloon"],
    places: ["space", "cutouts", "stamp", "rings"],
    seasons: [
      {
        year: 2026,
        short: "Neither black holes nor budget cuts.",
        episodes: episodes(`
          Return to Sender: The sender was a star. It has moved.
          Fragile: It says so on the box, in claw marks.
          Signature Required: The whole planet is one person, and she's out.
          The Dead Letter Moon: Nine billion birthday cards, and a man who reads them aloud.
          Insufficient Postage: They owe the sun eleven pence.
          Express: Mika has to be yesterday in three places.
          A Card for Bolt: Robots don't have birthdays. Somebody has written anyway.
          Last Collection: The office closes at six, for ever.
        `),
      },
    ],
  },
  {
    id: "2015",
    title: "Teahouse of a Hundred Grudges",
    year: 2026,
    rating: "12",
    minutes: 24,
    stars: 8.6,
    genres: "animation, fantasy, drama",
    tagline: "Sit. Sip. Settle it.",
    short:
      "At the edge of two warring provinces stands a teahouse where ghosts and generals must share a table.",
    more: "The rules are simple: no swords, no lies, and nobody leaves before the pot is empty. New every week, on the day it's broadcast.",
    cast: "Wen Harrowgate as Madam Oriole; Solomon Greaves as the Headless General; Priya Thornfield as the Rain",
    director: "Kofi Lindqvist",
    offers: "plus rent",
    added: 3,
    badge: "Simulcast",
    simulcast: true,
    art: art("engraving", "hostess", "rose", "brush", { scale: 0.9 }),
    stills: ["teapot", "cup", "lantern", "fox", "heron", "umbrella", "moth", "hostess"],
    places: ["engraving", "rain", "forest", "wallpaper"],
    seasons: [
      {
        year: 2026,
        short: "The kettle has been on for four hundred years.",
        episodes: episodes(`
          First Pour: Two brothers have been waiting for the same chair since the flood.
          The Headless General Takes Sugar: It's a question of where.
          Oolong Ago: An old woman orders for the girl that she used to be.
          A Fox at the Door: He's paying with leaves again.
          The Cup That Was Broken Twice: Madam Oriole serves the man who burnt the first teahouse.
          Rain Check: The weather itself comes in out of the weather.
          The Hundredth Grudge: It's hers. It has been under the tray all along.
        `),
      },
    ],
  },
  {
    id: "2025",
    title: "Midnight Bicycle League",
    year: 2026,
    rating: "12",
    minutes: 22,
    stars: 7.9,
    genres: "animation, sport",
    tagline: "No lights. No rules. One bell.",
    short: "Every full moon five couriers race across a sleeping city for the right to choose its dreams.",
    more: "Ito has never won. Ito has also never slept. New every week, on the day it's broadcast.",
    cast: "Kit Osei as Ito; Lucia Pemberton as Señora Chain; Rufus Oyelaran as the Moon",
    director: "Ivo Castellan",
    offers: "plus",
    added: 4,
    badge: "Simulcast",
    simulcast: true,
    art: art("neon", "bicycle", "neon", "poster", { scale: 0.95 }),
    stills: ["bicycle", "cat", "owl", "clock", "moth", "lantern"],
    places: ["neon", "city", "night", "rings"],
    seasons: [
      {
        year: 2026,
        short: "Five riders. One city. Nobody wake the baker.",
        episodes: episodes(`
          Full Moon, Flat Tyre: Ito starts the season on one wheel.
          The Hill That Wasn't There Yesterday: Somebody is dreaming uphill.
          Señora Chain: She hasn't touched her brakes since the accident. She was the accident.
          Slipstream: Two rivals find out that they've been having the same nightmare.
          The Cat Who Crossed the Line: First place goes to a spectator.
          Night Shift: The baker is awake. He has a tricycle.
          Tailwind: Everybody wins a stage that nobody remembers entering.
          The Drawbridge: It's up. So is Ito.
          Puncture Weather: Somebody has been sowing tacks, and they're coming up.
          First Light: The finish line is a pillow. Forty riders slow down.
        `),
      },
    ],
  },
  {
    id: "2017",
    title: "Monsters, but Quietly",
    year: 2020,
    rating: "U",
    minutes: 11,
    stars: 7.8,
    genres: "animation, family",
    tagline: "Shh. They've got school tomorrow.",
    short: "Under Pim's bed lives a whole family of monsters who are terrified of waking him.",
    more: "They tiptoe. They tidy. They've been here since before the carpet.",
    cast: "Etta Marchbanks as Mum Monster; Hamish Bellweather as Grandad; Birdie Castellane as Pim",
    director: "Oskar Pell",
    offers: "free",
    added: 280,
    art: art("cutouts", "monster", "grape", "brush", { order: "close" }),
    stills: ["octopus", "owl", "snail", "moth", "cat", "mushroom", "monster"],
    places: ["cutouts", "night", "room", "wallpaper"],
    seasons: [
      {
        year: 2020,
        short: "Lights out. Slippers on.",
        episodes: episodes(`
          The Squeaky Floorboard: It must not be stepped on. It's Grandad's favourite.
          One Sock: They didn't take it. They're only looking after it.
          The Hoover: Everybody in the wardrobe! Again!
          A Cough in the Dark: Pim has a cold. The monsters have soup.
          The Sleepover: Two children. Twice the tiptoe.
          The Night Light: It's on. They can see each other. Oh.
        `),
      },
    ],
  },
  {
    id: "2021",
    title: "Little Volcano",
    year: 2022,
    rating: "U",
    minutes: 7,
    stars: 7.4,
    genres: "animation, family",
    tagline: "She's only little. Stand back.",
    short: "Lava is four years old and learning not to erupt.",
    more: "With her friends Cloud, Goat and the Very Patient Village.",
    cast: "Birdie Castellane as Lava; Lionel Sparrow as Goat",
    director: "Mina Thackeray",
    offers: "free",
    added: 155,
    art: art("rays", "volcano", "marigold", "brush", { scale: 0.72, order: "head" }),
    stills: ["volcano", "flower", "bee", "tree", "apple", "kite"],
    places: ["rays", "hills", "blocks", "sea"],
    seasons: [
      {
        year: 2022,
        short: "Deep breath. Count to ten. Duck.",
        episodes: episodes(`
          Lava Doesn't Want a Nap: She's not tired. She's glowing.
          Goat Goes Up: Goat comes down again much faster.
          Sharing: One picnic. One very warm blanket.
          Cloud Is Sad: It rains on everybody. Lava makes steam.
          The Hiccups: One. Two. Village, run!
          Sorry: It's the hardest word, and the ash gets everywhere.
          Snow Day: It lasts eleven seconds.
          The Dentist: He has brought a very long mirror.
          Goodnight, Lava: She isn't asleep. She's dormant.
        `),
      },
    ],
  },
];
