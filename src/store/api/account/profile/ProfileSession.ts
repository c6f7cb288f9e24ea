import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import type { Injects } from "zinject/Injects";
import { Signal0 } from "zsignal/Signal";

/** What was bound to the active profile is void. */
export class ProfileSessionCleared extends Signal0 {}

/** Voids everything that is bound to the active profile. */
export class ProfileSession {
  itemSessionModel!: ItemSessionModel;
  cleared!: ProfileSessionCleared;

  /** In milliseconds; -1 until the first time. */
  lastCleared = -1;

  static inject(): Injects<ProfileSession> {
    return { itemSessionModel: ItemSessionModel, cleared: ProfileSessionCleared };
  }

  clear(): void {
    this.itemSessionModel.clear();
    this.cleared.dispatch();
    this.lastCleared = Date.now();
  }
}
