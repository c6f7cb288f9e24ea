/*
 * Holds the hand-written tiles that send a viewer to another place in the catalogue instead of
 * describing a title. Each entry pairs its wording with artwork, which the art helper builds once,
 * when the module loads. An entry leads somewhere by exactly one of two routes: a named page, with
 * parameters where that page needs them, or a ready-made address. The list is plain data in a
 * fixed order, and nothing here reads it back.
 */
import type { Art } from "../pictures/compose";
import { art } from "./authoring";

/** Pictures that lead somewhere else. */
export interface Promotion {
  /**
   * Text, not a number: most entries use four digits, but the last one uses words, so ids can't be
   * parsed or sorted as numbers.
   */
  id: string;
  title: string;
  short: string;
  /** A page of the site map, with its parameters, or an address. */
  page?: string;
  /**
   * Each is a name and a value joined by a colon, such as "genre:mystery" or "id:free-tonight".
   * They appear only beside a page, and are left out when the page needs none.
   */
  parameters?: string[];
  /**
   * A complete path from the root, carrying its own query where there is one, so it takes no
   * parameters. The type allows both routes or neither, so keeping to exactly one is up to whoever
   * adds an entry.
   */
  address?: string;
  art: Art;
}

/**
 * Ids are unique here but pages aren't: 8005 and the last entry both lead to "register", so a page
 * can't serve as a key. In 8007 the price and the film's name are typed into the wording, and 1001
 * stands both in the path and in the offer id, so a change of film or price has to be made in
 * every one of those places.
 */
export const promotions: Promotion[] = [
  {
    id: "8001",
    title: "Fresh from Broadcast",
    short: "New episodes on the day they're shown.",
    address: "/simulcasts",
    art: art("neon", "mast", "neon", "poster"),
  },
  {
    id: "8002",
    title: "A Night of Small Murders",
    short: "Cosy crime, and plenty of it.",
    page: "tv-genre",
    parameters: ["genre:mystery"],
    art: art("blinds", "teapot", "noir", "fashion", { scale: 0.9 }),
  },
  {
    id: "8003",
    title: "Free Tonight",
    short: "No ticket, no card, no catch.",
    page: "list",
    parameters: ["id:free-tonight"],
    art: art("rays", "kite", "marigold", "slab", { scale: 0.86, lift: 0.08 }),
  },
  {
    id: "8004",
    title: "How Ratings Work",
    short: "What the little signs mean.",
    page: "help-ratings",
    art: art("blocks", "owl", "paper", "modern", { scale: 0.78, lift: 0.1 }),
  },
  {
    id: "8005",
    title: "Join Vantori",
    short: "It takes a minute, and one of those is a letter.",
    page: "register",
    art: art("facade", "key", "marigold", "slab", { scale: 0.9 }),
  },
  {
    id: "8006",
    title: "Forgotten your password?",
    short: "It happens to the best of us.",
    page: "reset-password",
    art: art("blocks", "lantern", "harbour", "modern", { scale: 0.86, lift: 0.08 }),
  },
  {
    id: "8007",
    title: "Tonight for $4.99",
    short: "Salt for the Tide, in your own chair.",
    address: "/movie/1001/checkout?offerId=1001-rent-hd",
    art: art("sea", "boat", "ember", "slab"),
  },
  {
    id: "promo-anonimous-1",
    title: "Your Seat Is Waiting",
    short: "Sign in to keep your place.",
    page: "register",
    art: art("spot", "chair", "ember", "deco"),
  },
];
