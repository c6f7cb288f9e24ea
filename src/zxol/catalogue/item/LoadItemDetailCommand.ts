import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { DETAIL_FIELDS, DETAIL_LINKS } from "zxol/catalogue/item/detailFields";
import { DetailLoads } from "zxol/catalogue/item/DetailLoads";
import { LoadItemDetailCommandBase } from "zxol/catalogue/item/LoadItemDetailCommandBase";

const SCHEDULE =
  "ChannelId,Id,ExternalUniqueId,ShowId,Show/Id,Show/Title,Show/Images/Id,Show/Images/ImageClass,ItemId,StartTime," +
  "EndTime,CC,HD,Title,ShortTitle,EpisodeTitle,EpisodeNumber,SeasonNumber,ReleaseYear,ProgramType,Description,Rating," +
  "Images/Id,Images/ImageClass";

/** Whoever asks for a detail that is on its way shares that load. */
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

  protected buildQuery(): Query {
    const { id, type } = this.subject;
    return type === ItemType.Schedule
      ? Query.on(entity("EpgSchedules", id)).expand("Images,Show,Show/Images").select(SCHEDULE)
      : Query.on(entity("Items", id)).expand(DETAIL_LINKS).select(DETAIL_FIELDS);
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

  /** Where the first to ask loses interest, the next one asks again. */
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
