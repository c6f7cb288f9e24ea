import { Query } from "odata/Query";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { addTicket } from "zxol/util/addTicket";
import { readCount } from "zxol/util/readCount";

export class GetItemCountCommand extends CatalogueCommand<number> {
  private readonly filter = need(String);

  override execute(): void {
    const query = addTicket(Query.on("Items").count(), this.profileModel.ticket);
    this.loadFrom(this.service.createTextLoader(this.filter ? query.filter(this.filter) : query));
  }

  protected override loadCompleted(count: string): void {
    this.completed(readCount(count));
  }
}
