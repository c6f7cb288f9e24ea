import type { Query } from "odata/Query";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { ItemSessionModel, type ProfileSessionRecord } from "zxol/account/profile/ItemSessionModel";

/** Base of the commands that load the active profile's marks. */
export abstract class LoadMarksCommand<T extends ProfileSessionRecord> extends ProfileCommand {
  protected readonly itemSession = need(ItemSessionModel);

  private asked = 0;

  protected abstract query(): Query;
  protected abstract take(record: T): void;

  protected override execute2(): void {
    this.asked = this.itemSession.lastModified;
    this.ask(this.query());
  }

  /** Asks again if a mark has been saved meanwhile, since the answer may lack it. */
  protected override loadCompleted(record: T): void {
    if (this.asked === this.itemSession.lastModified) {
      this.take(record);
      this.completed();
    } else this.execute2();
  }
}
