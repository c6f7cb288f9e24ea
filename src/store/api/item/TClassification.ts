import { TEntity } from "app/model/TEntity";

/** A content rating; its title is the rating's name. */
export class TClassification extends TEntity {
  /** All ratings of the configured system, by id; filled once, at start-up. */
  static cache = new Map<string, TClassification>();

  /** The higher the stricter. */
  level = 0;
  advisoryText = "";

  /** The most lenient first. */
  static get classifications(): TClassification[] {
    return [...TClassification.cache.values()].sort((a, b) => a.level - b.level);
  }
}
