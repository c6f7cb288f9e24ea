import { Localytics } from "plugin/localytics/Localytics";
import { LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { AccountModel } from "zxol/account/AccountModel";

/** The key that remembers, even after the app has ended, that the analytics know a user. */
const KNOWN = "known";

export class LocalyticsTrackUserCommand extends Command {
  static readonly AccountPrefix = "kvr-";

  private readonly accountModel = need(AccountModel);
  private readonly storage = new LocalStorage("keltra.account.localytics");

  /** Tells the analytics what is known of the user, or has them forget a user who doesn't want to be tracked. */
  override execute(): void {
    const { account, email, accountId, activeProfile } = this.accountModel;
    if (!account?.trackUsage) {
      this.forgetUser();
      return;
    }
    this.storage.set(KNOWN, true);
    this.storage.save();
    const { firstName, lastName, birthday, gender } = activeProfile ?? {};
    if (email) Localytics.setCustomerEmail(email);
    if (firstName) Localytics.setCustomerFirstName(firstName);
    if (accountId) Localytics.setCustomerId(LocalyticsTrackUserCommand.AccountPrefix + accountId);
    if (lastName) Localytics.setCustomerLastName(lastName);
    if (birthday) Localytics.setValueFor("birthday", dayOf(birthday));
    if (gender) Localytics.setValueFor("gender", gender);
  }

  /** Clears the user's details, since the analytics count all that happens here for the last user they know. */
  private forgetUser(): void {
    if (!this.storage.exists(KNOWN)) return;
    Localytics.setCustomerEmail("");
    Localytics.setCustomerFirstName("");
    Localytics.setCustomerId("");
    Localytics.setCustomerLastName("");
    Localytics.setValueFor("birthday", "");
    Localytics.setValueFor("gender", "");
    this.storage.clear();
  }
}

/** As in "1990-03-01 00:00:00". A birthday is the same day everywhere. */
function dayOf(birthday: Date): string {
  return birthday.toISOString().slice(0, 19).replace("T", " ");
}
