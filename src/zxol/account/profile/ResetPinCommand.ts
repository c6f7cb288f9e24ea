import { Query } from "odata/Query";
import { NewPin } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Sets a PIN. The form has asked for the account's password first, which gave the profile its token. */
export class ResetPinCommand extends ProfileCommand<TProfile | null> {
  protected readonly profile = need(TProfile);
  protected readonly newPin: Pick<NewPin, "pin"> = need(NewPin);

  protected readonly scope = TokenScope.Settings;
  protected override readonly properties: Readonly<Record<string, string>> = { PinCode: "pin" };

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
