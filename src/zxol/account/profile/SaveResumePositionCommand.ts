import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import type { ServiceError } from "app/mvc/ServiceError";
import { ODataLoader } from "odata/ODataLoader";
import { entity, Query } from "odata/Query";
import { ResumePosition } from "store/api/account/profile/ItemSessionRequests";
import type { TItem } from "store/api/item/TItem";
import { Timer } from "zcore/util/Timer";
import { need } from "zinject/need";
import { type ItemChange, ItemChangeCommand } from "zxol/account/profile/ItemChangeCommand";

/** Stands for the id of an item's first point until the service has given it one. */
const UNDER_WAY = "pending";
/** Milliseconds until a resume point is sent again whose answer was lost. */
const PAUSE = 10_000;

/** Saves a resume point, or clears it: the service keeps a cleared one at position 0. */
export class SaveResumePositionCommand extends ItemChangeCommand {
  private readonly resumePosition = need(ResumePosition);
  private readonly reached = new Date();
  /** The time of a try whose answer was lost. With another time, the service would store a second point. */
  private lostAt: number | null = null;

  protected get item(): TItem {
    return this.resumePosition.item;
  }

  override init(): void {
    super.init();
    this.itemSession.latestResumePositions.set(this.item.id, this.resumePosition);
  }

  /** Does nothing for a signed-out user, who isn't asked to sign in for a resume point. */
  override execute(): void {
    if (this.accountModel.active) super.execute();
    else this.completed();
  }

  /** Never asks for the PIN: without a token the command waits until another one has got it. */
  protected override needToken(): Outcome | null {
    const { authenticator, profileModel, scope } = this;
    if (profileModel.hasTokenWithScope(scope)) return authenticator.renewProfileToken(scope);
    return { completed: profileModel.tokenAdded };
  }

  /**
   * Sends the point again later if no answer came, whatever the phone says of the network. After a refused token the
   * command begins anew, and waits for the next one.
   */
  protected override failed(error: ServiceError): void {
    const isLost = error.statusCode === 0;
    if (this.outdated || (!isLost && this.profileModel.hasTokenWithScope(this.scope))) super.failed(error);
    else {
      if (this.loader instanceof ODataLoader) this.lostAt = this.loader.triedAt;
      this.stop();
      if (isLost) Timer.runOnce(() => this.tryAgain(), PAUSE);
      else this.execute();
    }
  }

  private tryAgain(): void {
    if (this.outdated) this.cancel();
    else this.execute();
  }

  /** Waits while the item's first point is saved: without its id, the service would store a second one. */
  protected override addCustomSteps(sequence: ActionSequence): void {
    const { itemSession, item } = this;
    this.triedAt = this.lostAt;
    const isUnderWay = () => itemSession.itemResumePointIds.get(item.id) === UNDER_WAY;
    const wait = () => (isUnderWay() ? { completed: itemSession.updated } : null);
    sequence.add("Wait for the first point", wait, {
      completed: () => {
        if (isUnderWay()) sequence.start(sequence.phase); // another item was updated
      },
    });
    super.addCustomSteps(sequence);
  }

  protected begin(): ItemChange | null {
    const { itemSession } = this;
    const { id } = this.item;
    if (itemSession.latestResumePositions.get(id) !== this.resumePosition) return null; // a newer position counts
    const pointId = itemSession.itemResumePointIds.get(id);
    const position = Math.trunc(this.resumePosition.position);
    const clears = position < 0;
    const Position = clears ? 0 : position;
    if (pointId === undefined ? clears : itemSession.itemResumePoints.get(id) === Position) return null;

    if (pointId === undefined) this.show(itemSession.itemResumePointIds, UNDER_WAY);
    this.show(itemSession.itemResumePoints, Position);
    this.show(itemSession.itemLastWatchedDates, this.reached);
    itemSession.modified();
    const ModifiedDate = this.reached.toISOString();
    const payload = {
      ItemId: id,
      Position,
      ItemType: this.itemType,
      UserProfileId: this.profileModel.profileId,
      ModifiedDate,
    };
    return pointId === undefined
      ? {
          query: Query.on("ResumePoints").once(),
          method: "POST",
          payload: { ...payload, CreatedDate: ModifiedDate },
        }
      : { query: Query.on(entity("ResumePoints", pointId)), method: "PUT", payload };
  }

  protected override loadCompleted(saved: { readonly Id?: string } | null): void {
    const { itemResumePointIds } = this.itemSession;
    const { id } = this.item;
    if (saved?.Id) itemResumePointIds.set(id, saved.Id);
    else if (itemResumePointIds.get(id) === UNDER_WAY) itemResumePointIds.delete(id);
    this.settle();
  }
}
