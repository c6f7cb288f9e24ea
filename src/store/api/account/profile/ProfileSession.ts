import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { need } from "zinject/need";
import { Signal0 } from "zsignal/Signal";

/** Announces that all data of the active profile is void. */
export class ProfileSessionCleared extends Signal0 {}

/** Discards all data of the active profile. */
export class ProfileSession {
  private readonly itemSessionModel = need(ItemSessionModel);
  private readonly cleared = need(ProfileSessionCleared);

  /** By `performance.now()`, as all marks that are compared with it: users may set the clock. -1 until the first time. */
  lastCleared = -1;

  clear(): void {
    this.itemSessionModel.clear();
    this.cleared.dispatch();
    this.lastCleared = performance.now();
  }
}
