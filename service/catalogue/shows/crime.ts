/*
 * Lists the crime, mystery and thriller shows in the same authored shorthand as the other show
 * lists. Each record is a literal checked against Show, with its artwork and its blocks of episode
 * text run through the authoring helpers as the module loads. Seasons sit inside their show in
 * order of year, and episodes inside their season in order of telling. One season is announced
 * with no episodes yet, so whoever walks from show to season to episode has to cope with an empty
 * list.
 */
import { art, episodes, type Show } from "../authoring";

/**
 * The grouping is looser than the name: only two of these shows have "crime" among their genres,
 * so filter by the genres field and not by the array. The show with id 2016 has 0 for added, which
 * is a real value, and a plain truthiness test would take it for missing. Optional fields are left
 * out where they don't apply, as with badge and leaves. Show 2022 gives its second season, dated
 * 2026, an empty array directly instead of an empty text block. Its own year stays 2020, that of
 * the first season.
 */
export const crime: Show[] = [
  {
    id: "2003",
    title: "Constable Quince",
    year: 2021,
    rating: "12",
    minutes: 48,
    stars: 8.4,
    genres: "mystery, comedy, crime",
    tagline: "Small village. Large marrow. Several bodies.",
    short: "The only police officer in Little Sopping solves murders between the flower show and the bus.",
    more: "She has a bicycle, a thermos and a suspect for every day of the week. Nobody in Little Sopping has ever locked a door, and it is beginning to show.",
    cast: "Dagny Holt as Constable Quince; Hamish Bellweather as Reverend Pym; Etta Marchbanks as Mrs Treadgold; Lionel Sparrow as the Body",
    director: "Mina Thackeray",
    offers: "plus rent buy",
    added: 3,
    badge: "New Season",
    art: art("stamp", "constable", "meadow", "warm"),
    stills: ["house", "umbrella", "teapot", "fox", "bell", "flower", "constable"],
    places: ["hills", "stamp", "room", "rain"],
    seasons: [
      {
        year: 2021,
        short: "A new constable, an old grudge and a vicar with an unusual number of keys.",
        episodes: episodes(`
          The Body in the Tombola: First prize is a hamper. Second prize is Mr Gatling.
          Death by Scone: The jam went on first. The knife went in second.
          A Very Quiet Bell: Nobody heard the church clock strike one, and that's how she knew.
          The Vicar's Other Hat: Reverend Pym has an alibi, a moustache and a second name.
          Marrow Escape: The largest vegetable in the county has been hollowed out. There's a wallet in it.
          Last Bus to Nether Sopping: Nine passengers, eight tickets and a driver who has never driven.
        `),
      },
      {
        year: 2023,
        short: "The city sends help. The village sends it back.",
        episodes: episodes(`
          Inspector Out of Town: He has a theory and a warm car. She has the bicycle and the murderer.
          The Wrong Wellingtons: Every footprint in the mud belongs to somebody who was indoors.
          Ringing the Changes: Eight bell ringers, one rope too many.
          Cold Snap, Warm Corpse: The pond is frozen. The man beneath it isn't.
          The Reading Group: They all read the same book. One of them took notes.
          Quince and Quince: Her mother arrives for the weekend and confesses to everything.
        `),
      },
    ],
  },
  {
    id: "2010",
    title: "Rook to Nobody",
    year: 2022,
    rating: "15",
    minutes: 52,
    stars: 8.6,
    genres: "thriller, drama",
    tagline: "The best spies lose on purpose.",
    short: "A chess problem in a Sunday paper has been giving orders to a dead agent since 1983.",
    more: "Somebody has just sent in the solution. Grey rooms, warm gins and a game that four governments think they are winning.",
    cast: "Greta Silverlake as Anneke Roth; Solomon Greaves as Uncle; Jonah Brackwater as the Editor; Yuki Tamber as Mate in Three",
    director: "Kofi Lindqvist",
    offers: "plus buy",
    added: 95,
    art: art("blinds", "rook", "noir", "tall", { scale: 0.95 }),
    stills: ["stranger", "knight", "suitcase", "train", "clock", "key", "detective"],
    places: ["blinds", "tiles", "rain", "city"],
    seasons: [
      {
        year: 2022,
        short: "White to move. Everybody else to stay exactly where they are.",
        episodes: episodes(`
          The Sunday Problem: A retired cryptographer solves the chess column and hears a car start.
          Pawns Don't Retire: Three old friends meet for lunch. The bill comes with a photograph.
          A Sacrifice on the Queen's Side: Anneke trades her best source for a worse one who can swim.
          Adjourned: Nobody may leave the embassy until somebody finishes the sentence.
          The Dead Man's Opening: He taught her this line in Vienna. He died in Vienna. He's playing it now.
          Perpetual Check: You can always give check. You can't always go home.
        `),
      },
    ],
  },
  {
    id: "2016",
    title: "The Tundra Line",
    year: 2024,
    rating: "15",
    minutes: 50,
    stars: 8.1,
    genres: "thriller, mystery",
    tagline: "Nine days. Nine carriages. Eight drivers.",
    short:
      "The longest railway on earth leaves with one passenger too many and arrives at no station on the map.",
    more: "The conductor counts them every night. The number keeps being right, and the faces don't.",
    cast: "Benedikt Aalto as the Conductor; Priya Thornfield as Dr Sen; Mateo Winterbourne as Carriage Six; Noor Ashdown as the Stoker",
    director: "Ruth Amberley",
    offers: "plus rent",
    added: 0,
    leaves: 90,
    badge: "New",
    art: art("snow", "train", "ice", "poster", { scale: 0.86 }),
    stills: ["train", "suitcase", "stranger", "lantern", "wolf", "clock", "stationmaster"],
    places: ["snow", "night", "room", "forest"],
    seasons: [
      {
        year: 2024,
        short: "All aboard. All accounted for. All lying.",
        episodes: episodes(`
          One Too Many: The manifest says 112. There are 113 cups of tea.
          The Man in the Wrong Coat: It fits him. It's buttoned from the inside.
          No Such Station: They stop for eleven minutes. Somebody gets on. Nobody has built a platform here.
          Sleeping Car: Everybody dreams of the same corridor. In the morning it's longer.
          The Ice Is Listening: The radio works again. It's reading out their names.
          End of the Line: There's a reason why the rails were laid in a circle.
        `),
      },
    ],
  },
  {
    id: "2022",
    title: "Ink & Alibi",
    year: 2020,
    rating: "15",
    minutes: 44,
    stars: 7.5,
    genres: "crime, drama",
    tagline: "Everybody has a story. She has it in blue.",
    short: "A tattooist reads crimes in the skin of her customers and can't stop asking about the spelling.",
    more: "Her brother is a detective. Her best client is a suspect. Her needle has been evidence twice.",
    cast: "Lucia Pemberton as Marisol Kray; Kit Osei as Detective Kray; Anselm Pike as the Anchor",
    director: "Ivo Castellan",
    offers: "plus rent",
    added: 310,
    leaves: 5,
    art: art("neon", "octopus", "neon", "poster", { scale: 0.9 }),
    stills: ["octopus", "moth", "eye", "crow", "key", "boat"],
    places: ["neon", "rain", "city", "rings"],
    seasons: [
      {
        year: 2020,
        short: "Six customers. Six alibis. One of them is misspelt.",
        episodes: episodes(`
          Mum: He wants it covered up. She recognises the rose, and the wrist.
          Swallow, Left Hand: One bird means you crossed an ocean. Two mean that you came back for somebody.
          The Man with No Names: Eleven hearts, eleven scrolls, all of them blank.
          Cover-Up: It's a panther now. It used to be a map.
          Cold Needle: The shop is broken into and the only thing missing is a shade of green.
          Permanent: The killer books an appointment and asks her to choose.
        `),
      },
      { year: 2026, short: "The shop has been reopened. The first customer hasn't come yet.", episodes: [] },
    ],
  },
  {
    id: "2009",
    title: "The Signal at Ferrin Tor",
    year: 2023,
    rating: "12",
    minutes: 46,
    stars: 8.0,
    genres: "mystery, science fiction",
    tagline: "Please stay tuned. Please stay.",
    short: "A pirate radio DJ keeps getting requests from listeners who went missing in the fog of 1978.",
    more: "They like slow songs. They ask after their dogs. Every dedication brings the fog a street closer to town.",
    cast: "Odalys Finch as DJ Midge; Rufus Oyelaran as Sergeant Cobb; Wen Harrowgate as Caller One",
    director: "Saskia Dray",
    offers: "plus",
    added: 60,
    art: art("night", "listener", "grape", "modern"),
    stills: ["mast", "record", "lantern", "owl", "walker", "house", "listener"],
    places: ["forest", "aurora", "night", "rings"],
    seasons: [
      {
        year: 2023,
        short: "One transmitter, one turntable and a very long waiting list.",
        episodes: episodes(`
          This One Goes Out to Nobody: At 3.14 a.m. the phone rings. The line was cut last spring.
          Dedications: Caller One would like to hear something cheerful, for the children in the well.
          Dead Air: Eleven seconds of silence, and forty-two people who sang along.
          The B-Sides: There's a song on the record that nobody has recorded.
          Frequency of Fog: Midge drives out to meet the mist and finds that it has parked.
          Sign-Off: To bring them home, somebody has to stop playing.
        `),
      },
    ],
  },
];
