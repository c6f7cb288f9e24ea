import { TClassification } from "store/api/item/TClassification";
import { ratingItems } from "../../service/catalogue/ratings";

TClassification.cache = new Map(
  ratingItems.map(({ Id, Title, Metadata }) => {
    const classification = new TClassification({ Metadata }, Id, Title);
    classification.level = Metadata?.Level ?? 0;
    return [Id, classification];
  }),
);

export const fifteen = TClassification.cache.get("rating-15")!;
