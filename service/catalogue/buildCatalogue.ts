/*
 * Turns the written lists of films, shows, promotions and articles into catalogue records, with
 * dates and offers worked out from the moment of building. A Builder gathers the records in one
 * list and their picture descriptions in a map by id, then hands both to a Catalogue. Shows unfold
 * into seasons and episodes whose ids extend the show's id. The one-minute titles stay out of the
 * list: the Catalogue gets two functions that make them on demand.
 */
import type { Image, ImageClass, Item, MediaItem, Metadata, Offer, Rights } from "../contract";
import { type Art, type Sheet } from "../pictures/compose";
import { palettes, type PaletteName } from "../pictures/palettes";
import { isoDate } from "../wire/isoDate";
import { articles } from "./articles";
import type { Episode, Film, Season, Show } from "./authoring";
import { Catalogue } from "./Catalogue";
import { films } from "./films";
import { promotions } from "./promotions";
import { adviceOf, ratingItems, ratingOf } from "./ratings";
import { shows } from "./shows";
import { minute, MINUTES } from "./windows";

const DAY = 24 * 60 * 60 * 1000;
/**
 * Each shape becomes an image id such as "1013.Tile". The "Hero" prefix matters, as addFilm picks
 * images by it.
 */
const SHAPES: ImageClass[] = [
  "Poster",
  "Tile",
  "Block",
  "Wallpaper",
  "Hero7x1",
  "Hero4x3",
  "Hero3x1",
  "Logo",
  "LogoWhite",
];
const DEVICES = ["mobile", "tablet"];
/**
 * The demo accounts' subscription entitlements carry this same text as their scope, so the two
 * must stay equal.
 */
const SUBSCRIPTION = "vantori-plus";

const ROLES = { director: "Director", writer: "Writer" };

/** The rights of subscribers, who stream as often as they like. */
export const SUBSCRIBED = {
  OwnershipType: "Subscription",
  DeliveryType: "Stream",
  FileType: "HD-1080",
  MaxPlayCount: 0,
  MaxDownloadCount: 0,
  MaxRentalDuration: 0,
  MaxPlayPeriod: 0,
  ExclusionRules: [],
} satisfies Partial<Rights>;

/** Makes records of what the shelves say, with dates as they are today. */
export function buildCatalogue(now: number): Catalogue {
  return new Builder(now).build();
}

/**
 * Good for one build: a second call of build() would append everything to the same list again.
 */
class Builder {
  /**
   * A copy, so that adding titles leaves the shared list of ratings as it is. The ratings are
   * thereby items of the catalogue too.
   */
  private readonly items: Item[] = [...ratingItems];
  private readonly sheets = new Map<string, Sheet>();
  private readonly midnight: number;

  constructor(private readonly now: number) {
    // Midnight in the time zone of the process. setHours returns the timestamp.
    this.midnight = new Date(now).setHours(0, 0, 0, 0);
  }

  build(): Catalogue {
    films.forEach((film) => this.addFilm(film));
    shows.forEach((show) => this.addShow(show));
    this.addReel();
    this.addPromotions();
    this.addArticles();
    // Pushed directly, not through add(), so it has neither images nor a sheet.
    this.items.push({
      ...base("hologram-1", "The Lady in the Lamp", "hologram"),
      CreatedDate: this.daysAgo(9),
    });
    // The Catalogue indexes the list in its constructor, so everything has to be in it by now.
    return new Catalogue(
      this.items,
      this.sheets,
      this.now,
      (id) => this.minuteOf(id),
      () => Array.from({ length: MINUTES }, (_, number) => this.minuteItem(number)),
    );
  }

  private addFilm(film: Film): void {
    const { id, title, minutes, lostHero } = film;
    const record = this.add(
      {
        ...this.title(film, "movie"),
        MediaItems: mediaOf(id, minutes),
        AccessEntitlementScopeIds: scopes(film, id),
        Offers: this.offers(film, id),
        Metadata: metadataOf(film),
        Trailers: [this.trailer(id, film)],
      },
      { art: film.art, title, seed: id },
    );
    // `record` is the very object in the list, so changing it here changes the catalogue. The
    // three Hero shapes get the id `<id>.Lost`; the others keep theirs.
    if (lostHero) {
      record.Images = images(id).map((image) =>
        image.ImageClass.startsWith("Hero") ? { ...image, Id: `${id}.Lost` } : image,
      );
    }
  }

  /** A film of which the store knows next to nothing: no word on it, no age, and a poster for a picture. */
  private addReel(): void {
    const [id, title] = ["1062", "Reel Found in a Wall"];
    // Built on base() because title() would fill in ratings, genres and descriptions.
    const reel = this.add(
      {
        ...base(id, title, "movie"),
        CreatedDate: this.daysAgo(900),
        AccessEntitlementScopeIds: [id],
        Offers: this.offers({ offers: "free", added: 900 }, id),
        MediaItems: mediaOf(id, 11),
        Metadata: { ReleaseYear: "1961" },
      },
      { art: { scene: "engraving", figure: "suitcase", palette: "sepia", type: "thin" }, title, seed: id },
    );
    reel.Images = images(id).filter(({ ImageClass }) => ImageClass === "Poster");
  }

  private addShow(show: Show): void {
    const { id, title, seasons } = show;
    const count = seasons.reduce((sum, season) => sum + season.episodes.length, 0);
    // The show itself isn't for rent or sale; its seasons and episodes are. "plus rent buy"
    // becomes "plus" and some blanks, which offers() filters out.
    this.add(
      {
        ...this.title(show, "show"),
        AccessEntitlementScopeIds: scopes(show, id),
        Offers: this.offers({ ...show, offers: show.offers.replace(/rent|buy/g, "") }, id),
        Metadata: {
          ...metadataOf(show),
          ChildCount: seasons.length,
          GrandChildCount: count,
          AvailableSeasonCount: seasons.length,
        },
        Trailers: [this.trailer(id, show)],
      },
      { art: show.art, title, seed: id },
    );
    for (const [index, season] of seasons.entries()) this.addSeason(show, season, index + 1);
  }

  private addSeason(show: Show, season: Season, number: number): void {
    const id = show.id + two(number);
    const last = number === show.seasons.length;
    // Each earlier season is a year older than the next. With three seasons and `added` 10, they
    // were added 740, 375 and 10 days ago.
    const added = last ? (show.added ?? 0) : (show.added ?? 0) + (show.seasons.length - number) * 365;
    const art = { ...show.art, palette: paletteOf(show, number) };
    // The badge is taken out here so that only the last season gets it back.
    const { badge, ...rest } = { ...show, id };
    // title() runs with the show's name, so TitleGroupKey files the season under the show; only
    // then is Title replaced. A season costs as much as three films.
    this.add(
      {
        ...this.title({ ...rest, ...(last && badge && { badge }), added, short: season.short }, "season"),
        Title: `Season ${number}`,
        ShortTitle: `Season ${number}`,
        ParentId: show.id,
        AccessEntitlementScopeIds: [id, ...scopes(show, show.id)],
        Offers: this.offers({ ...show, added }, id, 3),
        Metadata: {
          ...metadataOf({ ...show, year: season.year }),
          ChildCount: season.episodes.length,
          AvailableEpisodeCount: season.episodes.length,
          SeasonNumber: number,
          ShowId: show.id,
        },
      },
      { art, title: show.title, kicker: `Season ${number}`, seed: id },
    );
    const weekly = show.simulcast ?? false;
    season.episodes.forEach((episode, index) => {
      // The last episode is the newest. In a weekly season of eight with `added` 0, the first came
      // 49 days ago and the last today.
      const behind = season.episodes.length - 1 - index;
      this.addEpisode(
        show,
        { season: id, number, art },
        episode,
        index + 1,
        added + behind * (weekly ? 7 : 1),
      );
    });
  }

  private addEpisode(
    show: Show,
    at: { season: string; number: number; art: Art },
    episode: Episode,
    number: number,
    added: number,
  ): void {
    // Show, season and episode run together: 2003, 01 and 02 give 20030102. The demo accounts
    // refer to episodes by these ids.
    const id = at.season + two(number);
    const { title, short } = episode;
    const { badge, simulcast, ...rest } = { ...show, id };
    const figure = pick(show.stills, number + at.number);
    // Moves on one extra place whenever the stills have gone round, so that pairs don't repeat at
    // once. With three of each in season 1, episodes 1 and 4 share still 2 but get places 1 and 2.
    const scene = pick(show.places, number + Math.floor(number / show.stills.length));
    this.add(
      {
        ...this.title(
          { ...rest, ...(simulcast && badge && { badge }), title, short, more: "", added },
          "episode",
        ),
        ShortTitle: title,
        ParentId: at.season,
        AccessEntitlementScopeIds: [id, at.season, ...scopes(show, show.id)],
        Offers: this.offers({ ...show, added }, id, 0.5),
        MediaItems: mediaOf(id, show.minutes, simulcast ? DUBBED : ENGLISH),
        Metadata: {
          ...metadataOf(show),
          ShowId: show.id,
          SeasonId: at.season,
          SeasonNumber: at.number,
          EpisodeNumber: number,
          EpisodeTitle: title,
          FirstBroadcastDate: this.daysAgo(added),
        },
      },
      {
        art: { scene, figure, palette: at.art.palette, type: show.art.type, scale: 0.82 },
        title: show.title,
        kicker: `S${at.number} E${number}`,
        seed: id,
      },
    );
  }

  private addPromotions(): void {
    for (const { id, title, short, page, parameters, address, art } of promotions) {
      this.add(
        {
          ...base(id, title, "link"),
          ShortDescription: short,
          CreatedDate: this.daysAgo(1),
          Metadata: {
            ...(page && { PageId: page }),
            ...(parameters && { Parameters: parameters }),
            ...(address && { ExternalUrl: address }),
          },
        },
        { art, title, speaks: true, seed: id },
      );
    }
  }

  private addArticles(): void {
    for (const { id, page, title, text } of articles) {
      // Articles bypass add() as they have no pictures. Line breaks are cut from the text, so its
      // markup alone separates paragraphs.
      this.items.push({
        ...base(id, title, "article"),
        CustomId: page,
        CreatedDate: this.daysAgo(400),
        Metadata: { Text: text.replace(/\n/g, "") },
      });
    }
  }

  /**
   * The trailer becomes an item of its own and is also returned for the title's Trailers. It is
   * made while the title's record is being put together, so it precedes the title in the list.
   */
  private trailer(id: string, { title, art }: Film | Show): Item {
    // 1013 gives 101399. For a show that is also what the id of a season 99 would be, so seasons
    // must stay below that. Only the first media item, the SD one, is kept.
    const trailer = {
      ...base(`${id}99`.replace(/\D/g, ""), `${title}: Trailer`, "trailer"),
      ShortDescription: "Two minutes, no ending.",
      CreatedDate: this.daysAgo(30),
      MediaItems: mediaOf(`${id}-trailer`, 2).slice(0, 1),
    };
    return this.add(trailer, { art, title, kicker: "Trailer", seed: `${id}-trailer` });
  }

  /** A title with a picture in every shape. */
  private add(record: Item, sheet: Sheet): Item {
    // A new object: later changes must go to the one returned, not to the record passed in.
    const item = { ...record, Images: images(record.Id) };
    this.items.push(item);
    this.sheets.set(item.Id, sheet);
    return item;
  }

  private title(entry: Omit<Film, "minutes">, kind: Item["ItemType"]): Item {
    const { id, title, tagline, short, more, genres, rating, stars, badge, added = 200 } = entry;
    // TitleGroupKey skips a leading article: "The Proving Drawer" is filed under P. An empty title
    // gets "#".
    return {
      ...base(id, title, kind),
      CustomId: `vantori:${id}`,
      ShortTitle: title,
      Tagline: tagline,
      ShortDescription: short,
      LongDescription: more ? `${short} ${more}` : short,
      CreatedDate: this.daysAgo(added),
      AverageUserRating: stars,
      Genres: genres.split(", "),
      Badges: badge ? [badge] : [],
      TitleGroupKey: /^(?:The |A |An )?(.)/.exec(title)?.[1]?.toUpperCase() ?? "#",
      Ratings: ratingOf(rating),
      Trailers: [],
    };
  }

  /** The offers of a title that costs as much as `worth` films: a season more than one, an episode less. */
  private offers(
    { offers, added = 200, leaves }: Pick<Film, "offers" | "added" | "leaves">,
    id: string,
    worth = 1,
  ): Offer[] {
    const kinds = offers.split(" ").filter(Boolean);
    const Start = this.daysAgo(added);
    const until = (days: number) => isoDate(this.now + days * DAY);
    // The subscriber rights serve as defaults that `rights` overrides, so each offer is complete.
    // "Buy HD" of 1013 gets the id "1013-buy-hd".
    const offer = (name: string, price: number, rights: Partial<Rights>): Offer => ({
      ...SUBSCRIBED,
      ...rights,
      Id: `${id}-${name.toLowerCase().replace(/\W+/g, "-")}`,
      OfferName: name,
      Price: price,
      Currency: "AUD",
      Start,
      End: until(leaves ?? 700),
      PlaybackDeviceTypes: DEVICES,
    });
    // Rounds to whole dollars and takes off a cent, but never goes below 0.99. From a base of 5, a
    // film costs 4.99, a season 14.99 and an episode 2.99, as 2.5 rounds up to 3.
    const priced = (amount: number) => Math.max(0.99, Math.round(amount * worth) - 0.01);
    // Both limits are in minutes: 43200 for 30 days and 2880 for 48 hours, the terms that the help
    // pages promise.
    const rental = {
      OwnershipType: "Rent",
      MaxRentalDuration: 30 * 24 * 60,
      MaxPlayPeriod: 48 * 60,
    } as const;
    // Sets no FileType, so "Buy HD" keeps the HD-1080 of the defaults.
    const keep = { OwnershipType: "Buy", DeliveryType: "StreamOrDownload", MaxDownloadCount: 3 } as const;
    return [
      ...(kinds.includes("plus") ? [{ ...offer("Vantori Plus", 0, {}), SubscriptionCode: "PLUS" }] : []),
      ...(kinds.includes("free") ? [offer("Free", 0, { OwnershipType: "Free", FileType: "HD-720" })] : []),
      ...(kinds.includes("rent")
        ? [
            offer("Rent SD", priced(4), { ...rental, FileType: "SD" }),
            offer("Rent HD", priced(5), { ...rental, FileType: "HD-1080" }),
          ]
        : []),
      ...(kinds.includes("buy")
        ? [offer("Buy SD", priced(10), { ...keep, FileType: "SD" }), offer("Buy HD", priced(15), keep)]
        : []),
    ];
  }

  /** The date so many days ago at nine in the morning. Today counts from midnight, so that it has always begun. */
  private daysAgo(days: number): string {
    // Days are a fixed 24 hours, so beyond a clock change the time can be an hour off nine.
    return isoDate(days ? this.midnight - days * DAY + 9 * 60 * 60 * 1000 : this.midnight);
  }

  /**
   * The Catalogue asks here for ids that it doesn't know. The number is the distance from the
   * first window's id; text that is no number gives NaN and fails the integer test, as do
   * distances outside 0 to MINUTES - 1.
   */
  private minuteOf(id: string): { item: Item; sheet: Sheet } | undefined {
    const number = Number(id) - Number(minute(0).id);
    if (!Number.isInteger(number) || number < 0 || number >= MINUTES) return undefined;
    const { art, place, moment } = minute(number);
    return { item: this.minuteItem(number), sheet: { art, title: place, kicker: moment, seed: id } };
  }

  private minuteItem(number: number): Item {
    const { id, title, short } = minute(number);
    // The figures follow from the number, so the same window looks alike each time. Number 7 is 13
    // days old and rated 5.9, since 49 % 40 is 9; ratings run from 5.0 to 8.9.
    return {
      ...base(id, title, "movie"),
      Images: images(id),
      ShortTitle: title,
      ShortDescription: short,
      LongDescription: short,
      CreatedDate: this.daysAgo(Math.floor(number / 2) + 10),
      AverageUserRating: 5 + ((number * 7) % 40) / 10,
      Genres: ["slow television"],
      Ratings: ratingOf("U"),
      AccessEntitlementScopeIds: [id],
      Offers: this.offers({ offers: "free", added: 100 }, id),
      MediaItems: mediaOf(id, 1),
      Metadata: { ReleaseYear: String(2015 + (number % 11)) },
    };
  }
}

/**
 * The least that an Item needs. The empty date and image list are there for callers to override.
 */
function base(Id: string, Title: string, ItemType: Item["ItemType"]): Item {
  return { Id, ItemType, Title, CreatedDate: "", Images: [] };
}

function images(id: string): Image[] {
  return SHAPES.map((ImageClass) => ({ Id: `${id}.${ImageClass}`, ImageClass }));
}

/**
 * The title's own id comes first. For seasons and episodes the callers pass the show's id and put
 * their own before it.
 */
function scopes({ offers }: Film | Show, id: string): string[] {
  return offers.includes("plus") ? [id, SUBSCRIPTION] : [id];
}

function metadataOf({ year, cast, director, writer, rating }: Film | Show): Metadata {
  return {
    ReleaseYear: String(year),
    Copyright: `© ${year} The Makers`,
    Distributor: "Vantori",
    CaptionAvailability: true,
    AdvisoryText: adviceOf(rating),
    Credits: [
      ...cast.split("; ").map((entry) => {
        // An entry without " as " becomes a name with an empty Character.
        const [Name = "", Character = ""] = entry.split(" as ");
        return { Name, Character, Role: "Actor" };
      }),
      { Name: director, Role: ROLES.director },
      ...(writer ? [{ Name: writer, Role: ROLES.writer }] : []),
    ],
  };
}

interface Version {
  code: string;
  name: string;
}

const ENGLISH: Version[] = [{ code: "en", name: "English" }];
const DUBBED: Version[] = [
  { code: "ja", name: "Original with subtitles" },
  { code: "en", name: "Dubbed" },
];

function mediaOf(id: string, minutes: number, versions = ENGLISH): MediaItem[] {
  // The size is an estimate that grows with length and height: two minutes in SD make 2 * 480 *
  // 15,000, or 14,400,000.
  const media = ({ code, name }: Version, FileType: MediaItem["FileType"], Height: number): MediaItem => ({
    ContentId: `${id}-${FileType}-${code}`,
    Name: name,
    Duration: minutes * 60,
    LanguageCode: code,
    Channels: FileType === "SD" ? 2 : 6,
    FileType,
    DeliveryType: "StreamOrDownload",
    Drm: "Widevine",
    FileFormat: "video/webm",
    FileSize: minutes * Height * 15_000,
    Height,
  });
  // The order counts: trailer() takes the first entry, which is SD in the first language.
  return versions.flatMap((version) => [
    media(version, "SD", 480),
    media(version, "HD-720", 720),
    media(version, "HD-1080", 1080),
  ]);
}

/** Every season has a light of its own. */
function paletteOf({ art }: Show, season: number): PaletteName {
  const names = Object.keys(palettes) as PaletteName[];
  // Season 1 keeps the show's palette, and each further season moves five places on, wrapping
  // round at the end.
  return pick(names, names.indexOf(art.palette) + (season - 1) * 5);
}

/**
 * Pads to two digits, so that ids keep their width up to number 99.
 */
function two(number: number): string {
  return String(number).padStart(2, "0");
}

/**
 * Wraps round, so `at` may exceed the list. It must not be negative, nor the list empty, or the
 * result is undefined despite its type.
 */
function pick<T>(list: readonly T[], at: number): T {
  return list[at % list.length] as T;
}
