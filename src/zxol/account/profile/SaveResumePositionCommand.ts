import { entity, Query } from "odata/Query";
import { ResumePosition } from "store/api/account/profile/ItemSessionRequests";
import type { TItem } from "store/api/item/TItem";
import type { Injects } from "zinject/Injects";
import { type ItemChange, ItemChangeCommand } from "zxol/account/profile/ItemChangeCommand";

/** A point that is cleared stays on the service, at position 0. */
export class SaveResumePositionCommand extends ItemChangeCommand {
  resumePosition!: ResumePosition;

  static override inject(): Injects<SaveResumePositionCommand> {
    return { resumePosition: ResumePosition };
  }

  protected get item(): TItem {
    return this.resumePosition.item;
  }

  /** Nobody is asked to sign in for the sake of a resume point. */
  override execute(): void {
    if (this.accountModel.active) super.execute();
    else this.completed();
  }

  protected begin(): ItemChange | null {
    const { itemSession } = this;
    const { id } = this.item;
    const pointId = itemSession.itemResumePointIds.get(id);
    const position = Math.trunc(this.resumePosition.position);
    const clears = position < 0;
    const Position = clears ? 0 : position;
    if (pointId === undefined ? clears : itemSession.itemResumePoints.get(id) === Position) return null;

    const now = new Date();
    this.show(itemSession.itemResumePoints, Position);
    this.show(itemSession.itemLastWatchedDates, now);
    itemSession.modified();
    const payload = {
      ItemId: id,
      Position,
      ItemType: this.itemType,
      UserProfileId: this.profileModel.profileId,
      ModifiedDate: now.toISOString(),
    };
    return pointId === undefined
      ? {
          query: Query.on("ResumePoints"),
          method: "POST",
          payload: { ...payload, CreatedDate: now.toISOString() },
        }
      : { query: Query.on(entity("ResumePoints", pointId)), method: "PUT", payload };
  }

  protected override loadCompleted(saved: { readonly Id?: string } | null): void {
    if (saved?.Id) this.itemSession.itemResumePointIds.set(this.item.id, saved.Id);
    this.settle();
  }
}
