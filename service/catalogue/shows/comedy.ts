/*
 * Lists the comedy shows as authored records, written in a compact shorthand rather than in full
 * objects. Artwork and episodes pass through the authoring helpers while the array is being built,
 * so both are worked out once, at load. Each show holds its seasons, and each season hands over
 * its episodes as one block of text. The typing as Show is what makes the compiler check every
 * record. No code here depends on the order of the shows, and the ids don't follow it.
 */
import { art, episodes, type Show } from "../authoring";

/**
 * Ids are labels and not years, though they look alike: 2020 is a show from 2023, and 2024 is one
 * from 2020. They must stay unique across all the show lists. A show's year repeats that of its
 * first season, so the two change together. Several fields pack a list into one string, each with
 * its own separator: commas for genres, since "science fiction" has a space in it, spaces for
 * offers, and semicolons between cast members, with "as" between player and part. An episode line
 * is a title, one colon and a synopsis, so keep further colons out of both.
 */
export const comedy: Show[] = [
  {
    id: "2004",
    title: "The Night Desk at Low Orbit",
    year: 2022,
    rating: "12",
    minutes: 27,
    stars: 8.3,
    genres: "comedy, science fiction",
    tagline: "Welcome aboard. Please don't touch the window.",
    short: "The receptionist of a cheap space hotel works every night. There are sixteen of them a day.",
    more: "The coffee floats, the guests complain about gravity, and the manager hasn't been seen since the airlock inspection.",
    cast: "Noor Ashdown as Petra on the Desk; Tobias Quill as Mr Lemming; Caspian Roe as the Minibar; Yuki Tamber as Room 9",
    director: "Oskar Pell",
    offers: "plus rent buy",
    added: 6,
    badge: "New Season",
    art: art("rings", "bellhop", "grape", "modern"),
    stills: ["astronaut", "rocket", "cup", "key", "suitcase", "planets", "bellhop"],
    places: ["space", "blueprint", "rings", "neon"],
    seasons: [
      {
        year: 2022,
        short: "Check-in is at dawn. So is check-out. So is lunch.",
        episodes: episodes(`
          Sixteen Sunrises: Petra's first shift lasts ninety minutes, eleven times.
          The Customer Is Always Upside Down: Mr Lemming would like to speak to the ceiling.
          Do Not Disturb: Room 9 has been booked since before the hotel was built.
          Continental Breakfast: They're passing over three continents. Everybody wants the toast from the last one.
          Lost and Floating: An engagement ring goes into orbit. So does the groom.
          Five Stars: The inspector counts them through the hole in the wall.
        `),
      },
      {
        year: 2024,
        short: "The hotel has a new owner, and it appears to be a refrigerator.",
        episodes: episodes(`
          Under New Management: The minibar has read the contract. The minibar has notes.
          The Honeymoon Suite: They've agreed on everything except which way is up.
          Fire Drill: The assembly point is outside. That's the problem.
          Room Service for Nobody: Somebody keeps ordering soup to a room that burnt up in spring.
          Quiet Carriage: A school trip, a meditation retreat and a wall made of foil.
          Late Check-Out: Petra hands in her key. The hotel hands it back.
        `),
      },
    ],
  },
  {
    id: "2020",
    title: "The Jury Is at Lunch",
    year: 2023,
    rating: "12",
    minutes: 25,
    stars: 7.8,
    genres: "comedy",
    tagline: "Twelve angry people. One menu.",
    short: "Twelve strangers are locked in a room until they agree. They can't even agree on the sandwiches.",
    more: "The trial of the century waits while juror four explains pickles. Every season is one verdict. Every episode is one meal.",
    cast: "Marguerite Loam as Juror One; Kit Osei as Juror Four; Greta Silverlake as Juror Nine; Lionel Sparrow as the Usher",
    director: "Paolo Underhill",
    offers: "plus",
    added: 130,
    art: art("table", "bell", "harbour", "slab", { scale: 0.78, lift: 0.08 }),
    stills: ["cup", "cake", "apple", "chair", "teapot", "clock", "gentleman"],
    places: ["table", "room", "wallpaper", "blocks"],
    seasons: [
      {
        year: 2023,
        short: "The People versus Gerald Finch and his alleged trombone.",
        episodes: episodes(`
          Cheese and Reasonable Doubt: Eleven vote guilty. The twelfth would like the crusts cut off.
          Soup of the Day in Court: Somebody spills the evidence.
          Hung, Drawn and Quartered Oranges: Juror seven changes her mind and then her shoes.
          The Vegetarian Option: There is one, and he's the foreman.
          Objection, Mustard: Sustained, but only on the ham.
          Just Desserts: They reach a verdict at last, and it's trifle.
        `),
      },
    ],
  },
  {
    id: "2019",
    title: "Dr Moss Makes a House Call",
    year: 2021,
    rating: "PG",
    minutes: 30,
    stars: 7.9,
    genres: "comedy, drama",
    tagline: "Take two of these and stop talking.",
    short: "A city surgeon swaps the operating theatre for an island with nine patients and forty sheep.",
    more: "Most of them aren't ill. All of them are lonely. One of the sheep may need a second opinion.",
    cast: "Rufus Oyelaran as Dr Moss; Dagny Holt as Nurse Skerry; Hamish Bellweather as Old Tam",
    director: "Hedda Montrose",
    offers: "plus free",
    added: 245,
    art: art("sea", "suitcase", "mint", "warm", { scale: 0.7 }),
    stills: ["suitcase", "boat", "house", "wren", "cup", "lighthouse"],
    places: ["sea", "hills", "rain", "room"],
    seasons: [
      {
        year: 2021,
        short: "The ferry leaves on Thursdays. So does he, he keeps saying.",
        episodes: episodes(`
          Nothing a Boat Can't Fix: His first patient is the ferry.
          A Touch of the Tuesdays: The whole island has the same cough and the same excuse.
          Second Opinion: Old Tam wants to hear it from the vet.
          The Waiting Room: It's a bench. It has a view. Nobody ever comes in.
          Stitches: A wedding dress, a fence and a very embarrassed groom.
          Discharged: The hospital wants him back. The sheep have signed a petition.
        `),
      },
    ],
  },
  {
    id: "2024",
    title: "Eleven Understudies",
    year: 2020,
    rating: "12",
    minutes: 32,
    stars: 7.6,
    genres: "comedy, drama, music",
    tagline: "The show must go on without them.",
    short: "They know every line of every part. In nineteen years nobody has been ill.",
    more: "Then comes the night of the oysters.",
    cast: "Priya Thornfield as Second Ophelia; Teodor Wick as Third Guard; Etta Marchbanks as the Prompter; Solomon Greaves as the Ghost",
    director: "Saskia Dray",
    offers: "plus buy",
    added: 400,
    leaves: 2,
    art: art("rings", "actor", "rose", "deco"),
    stills: ["mask", "dancer", "chair", "violin", "crown", "conductor", "actor"],
    places: ["spot", "deco", "blinds", "wallpaper"],
    seasons: [
      {
        year: 2020,
        short: "Curtain up. Understudies down. Somebody find a crown.",
        episodes: episodes(`
          The Oysters: Eleven actors, one buffet, forty minutes to curtain.
          Line!: The prompter has lost her place and found her voice.
          A Horse, a Horse: It's the same person at both ends, and he isn't speaking to himself.
          Notices: Two stars for the play. Four for the fire.
          Matinee: Half-price seats, half-dressed king.
          Encore: The cast recovers. The audience would rather they didn't.
        `),
      },
    ],
  },
  {
    id: "2006",
    title: "Wren & Daughters",
    year: 2019,
    rating: "15",
    minutes: 55,
    stars: 8.7,
    genres: "drama, comedy",
    tagline: "Funerals, mostly.",
    short: "Three sisters inherit their father's funeral parlour and his habit of speaking to the clients.",
    more: "The clients have started to answer. Tender, rude and very good on flowers.",
    cast: "Maren Adeyo as Josephine Wren; Odalys Finch as Tess Wren; Birdie Castellane as Lark Wren; Anselm Pike as the Late Mr Wren",
    director: "Hedda Montrose",
    offers: "plus rent buy",
    added: 520,
    art: art("wallpaper", "sisters", "pine", "fashion", { scale: 0.8, lift: 0.06 }),
    stills: ["wren", "flower", "car", "woman", "bell", "book", "sisters"],
    places: ["wallpaper", "rain", "room", "hills"],
    seasons: [
      {
        year: 2019,
        short: "Father is downstairs. Father has opinions about the lilies.",
        episodes: episodes(`
          Family Business: The will is read aloud. The deceased interrupts.
          The Good Shoes: Mr Pell is to be buried in them. Mrs Pell has other plans, and so does his brother.
          Closed Casket: Tess drops the keys somewhere she can't ask for them back.
          Plus One: A widow brings a date.
          The Horse-Drawn Option: It's tradition. It's dignified. It's eaten the wreath.
          Ashes to Ashford: The urn takes the wrong train, and a lovely view.
        `),
      },
      {
        year: 2021,
        short: "A rival opens across the road with balloons.",
        episodes: episodes(`
          Happy Endings Ltd: They do doves. The sisters do silence. It's war.
          Dry Eyes: Nobody cries for the judge, so Lark is sent in.
          What He Would Have Wanted: A tank, it turns out.
          Standing Room Only: Four hundred mourners, and not one who knows his name.
          Father's Day: He wants to be let go. They've lost the paperwork.
          The Last Wren: One bird, one song, one very full church.
        `),
      },
    ],
  },
  {
    id: "2007",
    title: "The Lost Umbrella Office",
    year: 2022,
    rating: "PG",
    minutes: 24,
    stars: 7.7,
    genres: "comedy, romance",
    tagline: "You'll know it when you see it. So will they.",
    short: "Behind a counter under the central station, two clerks return what people never meant to lose.",
    more: "A glass eye. A left shoe. A proposal. Each episode one object, one owner and one good reason not to come back for it.",
    cast: "Lionel Sparrow as Mr Todd; Yuki Tamber as Hana; Wen Harrowgate as the Inspector of Shelves",
    director: "Mina Thackeray",
    offers: "free",
    added: 175,
    art: art("facade", "umbrella", "harbour", "brush", { scale: 0.88 }),
    stills: ["umbrella", "suitcase", "key", "violin", "clock", "kite"],
    places: ["facade", "rain", "blocks", "room"],
    seasons: [
      {
        year: 2022,
        short: "Form 7 for gloves. Form 9 for hearts.",
        episodes: episodes(`
          One Glove, Grey: It's been here since 1966. The other one has just walked in.
          The Trombone: Nobody loses a trombone by accident.
          Letters, Unposted: A shoebox, a ribbon, and every one of them begins with 'Sorry'.
          A Set of Teeth: They're smiling. That's what makes it hard.
          The Birdcage: The door is open. The bird would like to be reported missing.
          Left Luggage: Mr Todd opens the one suitcase that he put there himself.
        `),
      },
    ],
  },
];
