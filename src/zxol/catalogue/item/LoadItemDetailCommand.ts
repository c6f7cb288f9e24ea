import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import type { Query } from "odata/Query";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { detailQuery } from "zxol/catalogue/item/itemQueries";
import { DetailLoads } from "zxol/catalogue/item/DetailLoads";
import { LoadItemDetailCommandBase } from "zxol/catalogue/item/LoadItemDetailCommandBase";

/** Loads an item with its details. Commands for the same item share one load. */
export class LoadItemDetailCommand extends LoadItemDetailCommandBase {
  private readonly subject = need(TItem);
  private readonly detailLoads = need(DetailLoads);

  override execute(): void {
    const { answer, detailLoads, subject } = this;
    const underWay = detailLoads.get(subject.id);
    if (underWay) {
      this.follow(underWay);
      return;
    }
    if (answer) detailLoads.set(subject.id, answer);
    super.execute();
  }

  protected buildQuery(ticket: Ticket): Query {
    return detailQuery(this.subject, ticket);
  }

  protected override stop(): void {
    this.leave();
    super.stop();
  }

  protected override dispatchCompleted(item: TItem): void {
    this.leave();
    super.dispatchCompleted(item);
  }

  protected override dispatchFailed(error: ServiceError): void {
    this.leave();
    super.dispatchFailed(error);
  }

  /** Waits for the load of another command, and starts one of its own if that is cancelled. */
  private follow(underWay: Answer<TItem>): void {
    underWay.completed.addOnce((item) => this.completed(item));
    underWay.failed.addOnce((error) => this.failed(error));
    underWay.cancelled.addOnce(() => {
      if (!this.cancelled) this.execute();
    });
  }

  private leave(): void {
    const { detailLoads, subject } = this;
    if (detailLoads.get(subject.id) === this.answer) detailLoads.delete(subject.id);
  }
}
