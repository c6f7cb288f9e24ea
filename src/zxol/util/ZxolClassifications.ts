import { TClassification } from "store/api/item/TClassification";

export const ZxolClassifications = {
  /** The known ratings with these ids, the most lenient first. */
  getOrderedClassifications(ids: readonly string[] | null | undefined): TClassification[] {
    return (ids ?? [])
      .map((id) => TClassification.cache.get(id))
      .filter((classification) => classification !== undefined)
      .sort((a, b) => a.level - b.level);
  },
};
