import type { Outcome } from "app/mvc/ActionSequence";
import type { ServiceError } from "app/mvc/ServiceError";
import { Query } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";
import { GetSessionItemsCommand } from "zxol/catalogue/category/GetSessionItemsCommand";
import { addTicket } from "zxol/util/addTicket";
import { readCount } from "zxol/util/readCount";

export class LoadSessionItemsSizeCommand extends GetSessionItemsCommand {
  /** Shows among the user's rights can't be counted, since entitlements name only seasons and episodes. */
  protected override isKnown(): boolean {
    const { hasLoaded, items, itemType } = this.category;
    return hasLoaded || !items.isEmpty() || (this.isOfAccount && itemType === ItemType.Show);
  }

  protected override needToken(): Outcome | null {
    const { authenticator, scope } = this;
    return this.isOfAccount ? authenticator.renewAccountToken(scope) : authenticator.renewProfileToken(scope);
  }

  protected override execute2(): void {
    const query = Query.on(this.getItemsEndpoint()).count();
    const filter = this.createFilter();
    if (filter) query.filter(filter);
    addTicket(query, this.profileModel.ticket);
    this.send(this.addAuthHeaders(this.service.createTextLoader(query)), {});
  }

  protected override loadCompleted(count: unknown): void {
    this.category.numItems = readCount(count);
    this.completed(this.category);
  }

  protected override failed(_error: ServiceError): void {
    this.completed(this.category);
  }
}
