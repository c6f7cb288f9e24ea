import { Query } from "odata/Query";
import { NewPin } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import type { Injects } from "zinject/Injects";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Sets a PIN. The form has asked for the account's password first, which gave the profile its token. */
export class ResetPinCommand extends ProfileCommand<TProfile | null> {
  profile!: TProfile;
  newPin!: Pick<NewPin, "pin">;

  protected readonly scope = TokenScope.Settings;
  protected override readonly properties: Readonly<Record<string, string>> = { PinCode: "pin" };

  static override inject(): Injects<ResetPinCommand> {
    return { profile: TProfile, newPin: NewPin };
  }

  protected override execute2(): void {
    this.ask(Query.on("ChangePinCode"), "POST", { PinCode: this.newPin.pin });
  }

  protected override loadCompleted(): void {
    const profile = this.accountModel.profileWithId(this.profile.id);
    if (profile) {
      profile.hasPin = true;
      this.accountModel.profileChanged(profile);
    }
    this.completed(profile);
  }
}
