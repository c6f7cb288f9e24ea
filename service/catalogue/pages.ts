/*
 * Turns a page id and a device into the description of a page: which module draws it, its title,
 * and the entries it shows. Helpers build short drafts, DRAFTS files them by page id, and pageOf
 * looks one up and gives it its final shape. An entry holds no items, just the id of a shelf in
 * lists.ts or the kind of list to fetch. Placeholders such as "{title}" pass through unfilled.
 * Drafts that don't depend on the device are built once at load and shared by later calls.
 */
import type { DeviceType, Page, PageEntry } from "../contract";
import { boards } from "./lists";

/**
 * In the order of the rows on the genre index pages. Kept in lower case because each one also goes
 * into a "genre:" parameter, whose value filterList lower-cases before it compares.
 */
export const GENRES = [
  "adventure",
  "animation",
  "comedy",
  "crime",
  "documentary",
  "drama",
  "family",
  "fantasy",
  "food",
  "history",
  "horror",
  "music",
  "mystery",
  "romance",
  "science fiction",
  "sport",
  "thriller",
  "western",
];

/**
 * The two omitted fields are arguments of entry(), so extras can't replace them by accident.
 * Everything else may be overridden.
 */
type More = Partial<Omit<PageEntry, "Name" | "BlockEntryModuleKey">>;

/** One entry: its title, how it is shown, and the list that it shows. */
function entry(Name: string, BlockEntryModuleKey: string, list?: string, more: More = {}): PageEntry {
  // Order matters: the defaults come first and the extras last, so the extras win. The banner on
  // the home page names a list, which would make MorePageType "Default", but its extras set it
  // back to "None". Without a list, both list fields are left out altogether.
  return {
    Name,
    BlockEntryModuleKey,
    ShowTitle: true,
    ParameterType: "None",
    MorePageType: list ? "Default" : "None",
    ...(list && { ItemListType: "DefaultOrScheduled" as const, ItemListId: list }),
    ...more,
  };
}

/** What the signed-in profile or account keeps, of the kind that the page's path names. */
function kept(Name: string, ItemListType: PageEntry["ItemListType"], more: More = {}): PageEntry {
  // Passes no list to entry(), so there is no ItemListId and MorePageType starts as "None". Extras
  // from leadsTo() then replace "FromPage": the library's "Movies" row ends with ParameterType
  // "Custom" and "type:movie", while the grid it leads to keeps "FromPage".
  return {
    ...entry(Name, "continuous-scroll-automatic"),
    ParameterType: "FromPage",
    ...(ItemListType && { ItemListType }),
    ...more,
  };
}

/**
 * Sets the parameters along with the destination, so it also overrides a ParameterType that the
 * entry already had. Called with an id alone, it gives a blank list of parameters.
 */
const leadsTo = (CustomMorePageId: string, ...CustomParameters: string[]): More => ({
  MorePageType: "Custom",
  CustomMorePageId,
  ParameterType: "Custom",
  CustomParameters,
});

/**
 * The short form in which pages are written below. pageOf supplies what is left out.
 */
interface Draft {
  /**
   * May hold a placeholder, such as "{genre}".
   */
  name: string;
  /**
   * Becomes PageModuleKey. Many page ids can share one, as the grids do with "single-category".
   */
  key: string;
  /**
   * Set for the home page; on other pages the field is absent from the result, not undefined.
   */
  pageKey?: string;
  /**
   * Left out where the page has no entries to list, as on most account pages.
   */
  entries?: PageEntry[];
  /** The page's title is shown above its entries. */
  titled?: boolean;
}

/**
 * The page shows the title, so the entry hides its own, and there is no further page to lead to.
 * The extras come last, which lets the genre grids add "FromPage" to take their genre from the
 * page.
 */
const grid = (name: string, list: string, more?: More): Draft => ({
  name,
  key: "single-category",
  titled: true,
  entries: [
    entry(name, "continuous-scroll-automatic", list, { ShowTitle: false, MorePageType: "None", ...more }),
  ],
});

/**
 * The other way round from grid(): the page's title is off unless the caller turns it on, and the
 * entry shows its own.
 */
const ownGrid = (name: string, list: PageEntry["ItemListType"]): Draft => ({
  name,
  key: "single-category",
  entries: [kept(name, list)],
});

/**
 * Each row names the same list, and only its parameter sets it apart. For "science fiction" the
 * row is titled "Science Fiction", carries "genre:science fiction" and leads to the given page,
 * whose grid reads its parameter from the page. A new genre in GENRES adds a row to both index
 * pages.
 */
const byGenre = (name: string, list: string, page: string): Draft => ({
  name,
  key: "multi-category",
  titled: true,
  entries: GENRES.map((genre) =>
    entry(capitalised(genre), "tile-standard", list, leadsTo(page, `genre:${genre}`)),
  ),
});

/**
 * The id is that of a shelf, not of the page, so two pages can show one article: "help" and
 * "help-faqs" do, and so do "about-terms" and "help-terms".
 */
const article = (id: string, name: string): Draft => ({
  name,
  key: "article",
  titled: true,
  entries: [entry(name, "article", id, { ShowTitle: false, MorePageType: "None" })],
});

/**
 * The item itself comes first and the extra entries follow in the order given. With no arguments,
 * the page holds the item alone.
 */
const detail = (...entries: PageEntry[]): Draft => ({
  name: "{title}",
  key: "item-detail",
  entries: [entry("Item", "item-detail"), ...entries],
});

/**
 * One object, used by the detail pages and by RELATED. A change made to it in one place would show
 * in all of them.
 */
const recommended = entry("More Like This", "recommended");
const trailers = entry("Trailers", "trailers");
/**
 * Has no entries of its own, so the module key alone tells these pages apart.
 */
const account = (key: string, name: string): Draft => ({ name, key });

/**
 * This draft and the three after it are each filed under several page ids. pageOf puts the
 * requested id into the result, so the pages still differ in their Id.
 */
const CAST: Draft = {
  name: "{title}",
  key: "item-credits",
  entries: [entry("Cast and Crew", "item-credits")],
};
const TRAILERS: Draft = { name: "{title} Trailers", key: "item-trailers", entries: [trailers] };
const RELATED: Draft = { name: "More Like {title}", key: "item-related", entries: [recommended] };
const CHECKOUT: Draft = {
  name: "{title}",
  key: "item-checkout",
  entries: [entry("Checkout", "item-checkout")],
};

/**
 * Keyed by page id. A draft is a function where its content depends on the device, and a plain
 * object otherwise. The home page builds ids from the device, so "mobile" leads to
 * "mobile-simulcasts"; a device that is to follow such a link needs an entry under its own prefix.
 * The table is filled while the module loads, so the constants it uses must stand before it.
 */
const DRAFTS: Record<string, Draft | ((device: DeviceType) => Draft)> = {
  home: (device) => ({
    name: "Home",
    key: "standard",
    pageKey: "home",
    entries: [
      entry("In the Window", "hero-standard", "front-window", { ShowTitle: false }),
      entry("Just Added", "tile-standard", "just-added"),
      entry("Simulcasts", "tile-reduced", "simulcasts", leadsTo(`${device}-simulcasts`)),
      entry("Staff Picks", "poster-standard", "staff-picks"),
      entry("Banner", "banner", "banner", { ShowTitle: false, MorePageType: "None" }),
      entry("Most Popular", "tile-standard", "most-popular", leadsTo("most-popular")),
      entry("Last Chance", "block-reduced", "expiring-soon", leadsTo(`${device}-expiring-soon`)),
      entry("Free Tonight", "poster-hero-block", "free-tonight"),
      entry("To Rent or Own", "tile-hero-block", "to-rent"),
      entry("At the Counter", "tile-reduced", "counter"),
      entry("One-Minute Windows", "tile-reduced", "windows"),
    ],
  }),
  "mobile-simulcasts": grid("Simulcasts", "simulcasts"),
  "tablet-simulcasts": grid("Simulcasts", "simulcasts"),
  "most-popular": (device) => ({
    name: "Most Popular",
    key: "standard",
    titled: true,
    entries:
      device === "mobile"
        ? [entry("Most Popular", "custom-single-column-packshot", "most-popular", { ShowTitle: false })]
        : [
            entry("Take Your Seats", "hero-fullscreen", "full-screen", { ShowTitle: false }),
            entry("Most Popular", "custom-tile-charts", "most-popular"),
            entry("Staff Picks", "custom-poster-charts", "staff-picks"),
          ],
  }),
  "most-recent": grid("Most Recent", "most-recent"),
  "mobile-expiring-soon": grid("Expiring Soon", "expiring-soon"),
  "tablet-expiring-soon": grid("Expiring Soon", "expiring-soon"),
  "tv-genres": byGenre("Genres", "shows", "tv-genre"),
  "tv-genre": grid("{genre}", "shows", { ParameterType: "FromPage" }),
  "movie-genre-index": byGenre("Genres", "movies", "movie-genre"),
  "movie-genre": grid("{genre}", "movies", { ParameterType: "FromPage" }),
  "tv-shows": grid("All Shows", "shows"),
  movies: grid("Movies", "movies"),
  list: {
    name: "{title}",
    key: "single-category",
    titled: true,
    entries: [
      entry("List", "continuous-scroll-automatic", undefined, {
        ShowTitle: false,
        ItemListType: "FromPageParameter",
      }),
    ],
  },
  name: {
    name: "{id}",
    key: "credit",
    entries: [
      entry("With {id}", "tile-standard", "works", {
        ParameterType: "FromPage",
        MorePageType: "Custom",
        CustomMorePageId: "name-works",
      }),
    ],
  },
  "name-works": grid("{id}", "works", { ParameterType: "FromPage" }),
  "every-entry": {
    name: "Every Entry",
    key: "standard",
    titled: true,
    entries: [
      entry("Full Screen", "hero-fullscreen", "full-screen"),
      entry("Hero", "hero-standard", "front-window"),
      entry("Hero of Posters", "custom-hero-standard-poster", "staff-picks"),
      entry("Hero of Tiles", "custom-hero-standard-tile", "staff-picks"),
      entry("Hero of Blocks", "custom-hero-standard-block", "staff-picks"),
      entry("Posters", "poster-standard", "staff-picks"),
      entry("Posters behind a Title", "poster-title", "most-popular"),
      entry("Posters behind a Hero", "poster-hero", "just-added"),
      entry("Posters behind a Block", "poster-hero-block", "free-tonight"),
      entry("Poster Charts", "custom-poster-charts", "most-popular"),
      entry("Tiles", "tile-standard", "just-added"),
      entry("Tiles behind a Title", "tile-title", "simulcasts"),
      entry("Tiles behind a Hero", "tile-hero", "most-popular"),
      entry("Tiles behind a Block", "tile-hero-block", "to-rent"),
      entry("Tiles and Blocks", "tile-block", "guided-tour"),
      entry("Tile Charts", "custom-tile-charts", "most-popular"),
      entry("One Row of Tiles", "tile-reduced", "editor's-choice"),
      entry("Blocks", "block-standard", "seasons"),
      entry("Blocks behind a Hero", "block-hero", "staff-picks"),
      entry("One Row of Blocks", "block-reduced", "expiring-soon"),
      entry("Words", "text-standard", "movies"),
      entry("One Row of Words", "text-reduced", "shows"),
      entry("A Column of Words", "text-column", "shows"),
      entry("Banner", "banner", "banner"),
      entry("Share", "system-share", "tonight"),
      entry("Sign Up", "system-upsell", "tonight"),
      entry("Channels", "epg-channel-stack", "tonight"),
      entry(
        "The Odd One Out among a Great Many Films That Have Nothing Else in Common",
        "tile-standard",
        "odd-one-out",
      ),
      entry("An Empty Shelf", "tile-standard", "empty-shelf"),
      entry("Of No Known Kind", "hologram-stage", "tonight"),
      entry("Article", "article", "help-about"),
      entry("A Grid of Posters", "continuous-scroll-poster", "staff-picks"),
      entry("A Grid of Blocks", "continuous-scroll-block", "staff-picks"),
      entry("A Grid of Tiles", "continuous-scroll-tile", "windows"),
    ],
  },
  "ten-shelves": {
    name: "Ten Shelves",
    key: "standard",
    entries: [
      entry("In the Window", "hero-standard", "front-window", { ShowTitle: false }),
      ...boards.map(({ id, name }, index) =>
        entry(name, index % 2 ? "poster-standard" : "tile-standard", id),
      ),
    ],
  },
  "slide-show": {
    name: "Slide Show",
    key: "standard",
    entries: [
      entry("Slide Show", "hero-standard", "slide-show", { ShowTitle: false }),
      entry("Staff Picks", "poster-standard", "staff-picks"),
    ],
  },
  "detail-movie": detail(recommended, trailers),
  "detail-show": detail(recommended, trailers),
  "detail-season": detail(recommended),
  "detail-episode": detail(recommended),
  "detail-trailer": detail(),
  "detail-link": detail(),
  "movie-cast": CAST,
  "episode-cast": CAST,
  "movie-trailers": TRAILERS,
  "episode-trailers": TRAILERS,
  "movie-recommended": RELATED,
  "show-recommended": RELATED,
  "season-recommended": RELATED,
  "episode-recommended": RELATED,
  "movie-checkout": CHECKOUT,
  "show-checkout": CHECKOUT,
  "season-checkout": CHECKOUT,
  "episode-checkout": CHECKOUT,
  watch: { name: "{title}", key: "watch", entries: [entry("Player", "player")] },
  search: { name: "Search", key: "search" },
  help: article("help-faqs", "Help"),
  "help-faqs": article("help-faqs", "FAQ"),
  "help-about": article("help-about", "About"),
  "help-terms": article("help-terms", "Terms of Service"),
  "help-privacy": article("help-privacy", "Privacy Policy"),
  "help-ratings": article("help-ratings", "Ratings Explained"),
  "help-cookie": article("help-cookie", "Cookie Policy"),
  "help-house-style": article("help-house-style", "House Style"),
  "about-terms": article("help-terms", "Terms of Service"),
  "refund-policy": article("refund-policy", "Refund Policy"),
  register: account("account-register", "Register"),
  "confirm-account": account("account-confirmed", "Confirmed"),
  "reset-password": account("account-reset-password", "New Password"),
  "playback-restricted": account("custom-playback-restricted", "Not Available"),
  account: account("account", "Profile"),
  "account-welcome": account("custom-account-welcome", "Welcome"),
  "account-settings": account("account-settings", "Settings"),
  "account-billing": account("account-billing", "Billing"),
  "account-edit": account("account-edit", "Account Details"),
  "account-change-password": account("account-change-password", "Change Password"),
  "account-add-card": account("account-add-card", "Add a Card"),
  "account-add-credit": account("account-add-credit", "Add Credit"),
  "account-parental-controls": account("account-parental-controls", "Parental Controls"),
  "account-profiles": account("account-profiles", "Profiles"),
  "account-profile-change-pin": account("account-profile-change-pin", "Change PIN"),
  "account-profile-reset-pin": account("account-profile-reset-pin", "Reset PIN"),
  "account-profile-new": account("account-profile-new", "New Profile"),
  "account-profile-edit": account("account-profile-edit", "Edit Profile"),
  "account-profile-redeem-voucher": account("account-profile-redeem-voucher", "Redeem a Voucher"),
  "account-library": {
    name: "Library",
    key: "account-library",
    entries: [
      kept("Movies", "Entitlements", leadsTo("account-library-movies", "type:movie")),
      kept("Shows", "Entitlements", leadsTo("account-library-shows", "type:show")),
    ],
  },
  "account-library-movies": ownGrid("Movies", "Entitlements"),
  "account-library-shows": ownGrid("Shows", "Entitlements"),
  "account-profile-bookmarks": {
    name: "Bookmarks",
    key: "account-profile-bookmarks",
    entries: [
      kept("Movies", "Bookmarks", leadsTo("account-bookmarks-movies", "type:movie")),
      kept("Shows", "Bookmarks", leadsTo("account-bookmarks-shows", "type:show")),
      kept("Episodes", "Bookmarks", leadsTo("account-bookmarks-episodes", "type:episode")),
    ],
  },
  "account-bookmarks-movies": ownGrid("Movies", "Bookmarks"),
  "account-bookmarks-shows": ownGrid("Shows", "Bookmarks"),
  "account-bookmarks-episodes": ownGrid("Episodes", "Bookmarks"),
  "account-profile-recent": { ...ownGrid("Recently Watched", "Watched"), titled: true },
  "account-profile-watched": {
    name: "Watched",
    key: "account-profile-watched",
    entries: [kept("Watched", "Watched")],
  },
};

/**
 * Gives undefined for an id that isn't in the table, and leaves it to the caller to decide what a
 * missing page means.
 */
export function pageOf(id: string, device: DeviceType): Page | undefined {
  // A plain lookup would also find what objects inherit: "constructor" would yield a function,
  // which would then be called as if it were a draft.
  if (!Object.hasOwn(DRAFTS, id)) return undefined;
  const found = DRAFTS[id];
  // hasOwn doesn't narrow the type of the lookup, so undefined is ruled out here for the lines
  // below.
  if (!found) return undefined;
  // A function is called anew for each request, with the device. The defaults make a missing list
  // of entries an empty one, so the account pages still get a block.
  const {
    name,
    key,
    pageKey,
    entries = [],
    titled = false,
  } = typeof found === "function" ? found(device) : found;
  // The outer object is new each time, but for a plain draft the entries are the table's own
  // array. A caller that changed them would change the page for later calls. All entries go into a
  // single block.
  return {
    Id: id,
    Name: name,
    PageModuleKey: key,
    ...(pageKey && { PageKey: pageKey }),
    ShowTitle: titled,
    Blocks: [{ Entries: entries }],
  };
}

/**
 * Has to stay a function declaration, which is hoisted: byGenre() calls it while DRAFTS is being
 * built, before this line is reached. As a constant it would throw at load.
 */
function capitalised(text: string): string {
  // Raises each a to z that begins a word, so "science fiction" becomes "Science Fiction". A
  // letter after a hyphen or an apostrophe counts as a beginning too, which matters if a genre
  // with either is added.
  return text.replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
}
