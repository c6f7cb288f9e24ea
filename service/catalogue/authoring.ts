import type { Art, FigureName, SceneName } from "../pictures/compose";
import type { FaceName } from "../pictures/lettering";
import type { PaletteName } from "../pictures/palettes";
import type { RatingCode } from "./ratings";

/** How the shelves are written. `Catalogue` makes records of them. */
interface Title {
  /** Digits, as checkout addresses want them. Never given twice. */
  id: string;
  title: string;
  year: number;
  rating: RatingCode;
  /** Out of ten. */
  stars: number;
  /** "drama, science fiction" */
  genres: string;
  tagline: string;
  short: string;
  /** Continues the synopsis where `short` stops. */
  more: string;
  /** "Maren Adeyo as Tamsin; Tobias Quill as the Judge" */
  cast: string;
  director: string;
  writer?: string;
  /** Any of plus, free, rent and buy. */
  offers: string;
  /** Days since the title was added. */
  added?: number;
  /** Days until the title leaves. */
  leaves?: number;
  /** Shown on the hero. */
  badge?: string;
  art: Art;
}

export interface Film extends Title {
  minutes: number;
  /** Whether the record names hero pictures that don't exist. */
  lostHero?: boolean;
}

export interface Show extends Title {
  minutes: number;
  seasons: Season[];
  /** New episodes arrive every week, on the day they are broadcast. */
  simulcast?: boolean;
  /** What its episodes' pictures show, and where. */
  stills: FigureName[];
  places: SceneName[];
}

export interface Season {
  year: number;
  short: string;
  episodes: Episode[];
}

export interface Episode {
  title: string;
  short: string;
}

export function art(
  scene: SceneName,
  figure: FigureName,
  palette: PaletteName,
  type: FaceName,
  more: Partial<Art> = {},
): Art {
  return { scene, figure, palette, type, ...more };
}

/** One episode a line: "Title: what happens". */
export function episodes(text: string): Episode[] {
  return text
    .trim()
    .split("\n")
    .map((line) => {
      const at = line.indexOf(": ");
      return { title: line.slice(0, at).trim(), short: line.slice(at + 2).trim() };
    });
}
