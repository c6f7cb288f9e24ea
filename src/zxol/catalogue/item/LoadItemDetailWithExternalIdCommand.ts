import { ServiceError } from "app/mvc/ServiceError";
import type { Results } from "odata/JsonTranscoder";
import { Query, quote } from "odata/Query";
import { need } from "zinject/need";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { DETAIL_FIELDS, DETAIL_LINKS } from "zxol/catalogue/item/detailFields";
import { LoadItemDetailCommandBase } from "zxol/catalogue/item/LoadItemDetailCommandBase";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { addTicket } from "zxol/util/addTicket";

export class LoadItemDetailWithExternalIdCommand extends LoadItemDetailCommandBase {
  private readonly externalId = need(String);

  protected buildQuery(ticket: Ticket): Query {
    const query = Query.on("Items")
      .expand(DETAIL_LINKS)
      .select(`${DETAIL_FIELDS},CustomId`)
      .filter(`CustomId eq ${quote(this.externalId)}`)
      .top(1);
    return addTicket(query, ticket);
  }

  protected override loadCompleted({ results }: Partial<Results<ItemRecord>>): void {
    const [record] = results ?? [];
    const message = `Item with externalId [${this.externalId}] could not be found.`;
    if (record) this.processItem(record);
    else this.failed(new ServiceError("6001", message));
  }
}
