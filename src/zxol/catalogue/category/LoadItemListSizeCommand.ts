import type { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { TCategory } from "store/api/category/TCategory";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { addListFilter } from "zxol/catalogue/category/ItemLists";
import { addTicket } from "zxol/util/addTicket";
import { readCount } from "zxol/util/readCount";

export class LoadItemListSizeCommand extends CatalogueCommand<TCategory> {
  private readonly category = need(TCategory);

  override execute(): void {
    const { category } = this;
    if (category.hasLoaded) {
      this.completed(category);
      return;
    }
    const query = addTicket(
      Query.on(entity("ItemLists", category.id)).about("Items").count(),
      this.profileModel.ticket,
    );
    this.loadFrom(this.service.createTextLoader(addListFilter(query, category)));
  }

  protected override loadCompleted(count: string): void {
    this.category.numItems = readCount(count);
    this.completed(this.category);
  }

  protected override failed(_error: ServiceError): void {
    this.completed(this.category);
  }
}
