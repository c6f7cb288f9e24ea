import { ClassificationView } from "store/detail/v2/view/ClassificationView";
import { ItemMetadataView } from "store/detail/v2/view/ItemMetadataView";
import { PreviewMediaView } from "store/detail/v2/view/PreviewMediaView";
import { RelatedItemsDetailContentView } from "vantori/detail/v2/common/RelatedItemsDetailContentView";

/** The page of a show or a season in a store that also tells a show's facts, and has trailers to show. */
export class RelatedItemsDetailContentViewDefault extends RelatedItemsDetailContentView {
  constructor() {
    super();
    const facts = new ItemMetadataView();
    const classification = new ClassificationView();
    const [trailers, seasonTrailers] = [new PreviewMediaView(), new PreviewMediaView()];
    this.addComponentAt(facts, this.below(this.description));
    this.addComponentAt(classification, this.below(facts));
    this.addSection(trailers, this.below(this.seasons));
    this.addSection(seasonTrailers, this.getComponentIndex(this.seasonCast) - 1);
    this.showParts.push(facts, classification, trailers);
    this.seasonParts.push(seasonTrailers);
  }
}
