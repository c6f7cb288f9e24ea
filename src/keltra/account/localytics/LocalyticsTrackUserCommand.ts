import { Localytics } from "plugin/localytics/Localytics";
import type { TProfile } from "store/api/account/profile/TProfile";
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
    const { storage, accountModel } = this;
    const { account, email, accountId, activeProfile } = accountModel;
    if (account?.trackUsage) {
      storage.set(KNOWN, true);
      storage.save();
      identify(email, accountId, activeProfile);
    } else if (storage.exists(KNOWN)) {
      identify(null, null, null);
      storage.clear();
    }
  }
}

/** Sends an empty text for what is missing: otherwise the analytics keep the former user's. */
function identify(email: string | null, accountId: string | null, profile: TProfile | null): void {
  const { firstName, lastName, birthday, gender } = profile ?? {};
  Localytics.setCustomerEmail(email ?? "");
  Localytics.setCustomerFirstName(firstName ?? "");
  Localytics.setCustomerId(accountId ? LocalyticsTrackUserCommand.AccountPrefix + accountId : "");
  Localytics.setCustomerLastName(lastName ?? "");
  Localytics.setValueFor("birthday", birthday ? dayOf(birthday) : "");
  Localytics.setValueFor("gender", gender ?? "");
}

/** As in "1990-03-01 00:00:00". A birthday is the same day everywhere. */
function dayOf(birthday: Date): string {
  return birthday.toISOString().slice(0, 19).replace("T", " ");
}
