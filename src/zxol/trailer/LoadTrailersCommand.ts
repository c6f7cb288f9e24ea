import { TDataRequest } from "app/model/TDataRequest";
import { entity, Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { trailerFrom } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { TRAILER_FIELDS } from "zxol/catalogue/item/detailFields";
import { addTicket } from "zxol/util/addTicket";

/** Loads all trailers of the item whose record the category holds, each time anew. */
export class LoadTrailersCommand extends CatalogueCommand<TCategory> {
  private readonly request = need(TDataRequest<TCategory>);

  override execute(): void {
    const { Id } = this.request.data!.native as ItemRecord;
    const query = Query.on(entity("Items", Id)).expand("Trailers,Trailers/Images").select(TRAILER_FIELDS);
    this.load(addTicket(query, this.profileModel.ticket));
  }

  protected override loadCompleted({ Trailers = [] }: Partial<ItemRecord>): void {
    const category = this.request.data!;
    const trailers = Trailers.map(trailerFrom);
    category.items.clear();
    category.items.addAll(trailers);
    category.numItems = trailers.length;
    category.hasLoaded = true;
    category.loaded.dispatch(category);
    this.completed(category);
  }
}
