import type { ActionSequence } from "app/mvc/ActionSequence";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { ForceProfilePinEntry } from "zxol/account/profile/ProfileRequests";

/** Asks for the PIN where the profile guards titles of this kind with it. */
export class VerifyPlaybackRulesCommand extends SequenceCommand {
  protected readonly item = need(TItem);
  private readonly accountModel = need(AccountModel);
  private readonly forceProfilePinEntry = need(ForceProfilePinEntry);

  protected populateSequence(sequence: ActionSequence): void {
    const { active, currentProfile } = this.accountModel;
    const guarded = active && currentProfile?.minGuardedClassification;
    const { classification } = this.item;
    if (guarded && classification && classification.level >= guarded.level)
      sequence.add("Prompt for PIN", () => this.forceProfilePinEntry.dispatch());
  }
}
